/** Said below every PIN that the customer has set before. */
export const forgottenPin = 'Forgotten? Tap “Forgot PIN?” on the login screen.';
