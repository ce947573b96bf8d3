import type { Service } from './service.ts';

/** The years that certificates can be had for. */
export const fetchFinancialYears: Service<
  { custId: string; appVersion: string },
  { FinancialYearDetails: string[] }
> = { name: 'FetchFinancialYear' };
