/**
 * Interfaces whose requests or replies need rules. A service that is missing here is plain: its body
 * travels as the screen built it.
 */
export const interfaces: object[] = [{ internalInterfaces: {} }];
