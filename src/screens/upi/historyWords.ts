/** Words that the filter and the list share. */
export const periodNames = ['Last Week', 'Last 30 Days', 'Last 3 months', 'Last 6 months'];
export const otherDays = 'Other dates';
export const paymentStatuses = ['Success', 'Pending', 'Failed', 'Declined'];
export const paymentTypes = ['Pay', 'Collect'];
