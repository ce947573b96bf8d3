/*
 * An empty table of messages, so it adds no codes.
 */
import { messageTexts } from '../catalogue';

export const messages = messageTexts({});
