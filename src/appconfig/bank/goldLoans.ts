/** The least that the bank lends against gold, in rupees. */
export const smallestGoldLoan = Number(process.env.MAVRO_SMALLEST_GOLD_LOAN || 1000);
