/*
 * What the calculators compute. Rates are per cent a year, terms are months, and interest on deposits is added
 * every quarter.
 */

/** Rounds halves up. */
const toPaise = (amount: number): number => Math.round(amount * 100) / 100;

/** Binary fractions can end in …99999, so an amount that is cut to two decimals would lose a paisa. */
export const withoutNoise = (amount: number): number => Number(amount.toFixed(6));

interface Growth {
  maturity: number;
  interest: number;
  paidIn: number;
}

/** The same sum every month. */
export function recurringDeposit(instalment: number, rate: number, months: number): Growth {
  const quarterly = rate / 400;
  const growth = (1 + quarterly) ** (months / 3) - 1;
  const maturity = toPaise((instalment * growth) / (1 - (1 + quarterly) ** (-1 / 3)));
  const paidIn = toPaise(instalment * months);
  return { maturity, interest: toPaise(maturity - paidIn), paidIn };
}

/** One sum, whose interest stays until the end. */
export function termDeposit(amount: number, rate: number, months: number): Growth {
  const maturity = toPaise(amount * (1 + rate / 400) ** (months / 3));
  return { maturity, interest: toPaise(maturity - amount), paidIn: amount };
}

/** Each payout of a term deposit's interest. The earlier it comes, the less it is. */
export function interestPaidOut(amount: number, rate: number, every: 'month' | 'quarter'): number {
  const quarterly = rate / 400;
  return toPaise(amount * (every === 'quarter' ? quarterly : (1 + quarterly) ** (1 / 3) - 1));
}

export function instalmentOf(loan: number, rate: number, months: number): number {
  const monthly = rate / 1200;
  const growth = (1 + monthly) ** months;
  return toPaise((loan * monthly * growth) / (growth - 1));
}

export function loanFor(instalment: number, rate: number, months: number): number {
  const monthly = rate / 1200;
  const growth = (1 + monthly) ** months;
  return toPaise((instalment * (growth - 1)) / (monthly * growth));
}

/** The monthly amount left for a new loan. All loans together may take only a part of the income. */
export function monthlyCapacity(yearlyIncome: number, otherInstalments: number): number {
  return (yearlyIncome / 12) * 0.6 - otherInstalments;
}

/** A month of a loan, in whole rupees. */
export interface Repayment {
  Count: number;
  Emi: number;
  Pres: number;
  Ires: number;
  Ores: number;
}

export function repayments(loan: number, rate: number, months: number): Repayment[] {
  const Emi = Math.round(instalmentOf(loan, rate, months));
  let owed = loan;
  return Array.from({ length: months }, (_, index) => {
    const Count = index + 1;
    const Ires = Math.round((owed * rate) / 100 / 12);
    const Pres = Emi - Ires;
    // The last instalment settles what rounding has left.
    owed = Count < months ? Math.round(owed) - Pres : 0;
    return { Count, Emi, Pres, Ires, Ores: owed };
  });
}
