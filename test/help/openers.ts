/*
 * Supplies one opener, which returns a single menu entry headed 'Payments'.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = { UserManual: () => [{ MAIN_MENU_HEADING: 'Payments' }] };
