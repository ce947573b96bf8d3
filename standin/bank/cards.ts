const atmPin = process.env.MAVRO_DEMO_ATM_PIN ?? '1357';

/** Any card will do, as long as its PIN is right. The service ran either way, so only the error tells. */
export function checkAtmPin(pin: string): { status: string; error?: string } {
  return { status: 'success', ...(pin !== atmPin && { error: 'Wrong ATM PIN' }) };
}
