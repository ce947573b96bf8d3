/*
 * Shares DOMPurify through globalThis, for code that doesn't import it.
 */
import DOMPurify from 'dompurify';

Object.assign(globalThis, { DOMPurify });
