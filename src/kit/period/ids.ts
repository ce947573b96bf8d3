export const periodIds: [from: string, to: string] = ['FromDate', 'ToDate'];
