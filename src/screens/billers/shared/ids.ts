/** The field for the amount of a bill. */
export const amountField = 'insta_pay_paymentAmount';
