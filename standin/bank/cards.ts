const atmPin = process.env.MAVRO_DEMO_ATM_PIN ?? '1357';

/** Any card will do, as long as its PIN is right. */
export function checkAtmPin(pin: string): { status: string; error?: string } {
  return pin === atmPin ? { status: 'success' } : { status: 'failure', error: 'Wrong ATM PIN' };
}
