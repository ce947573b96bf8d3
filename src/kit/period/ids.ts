export const periodIds: [from: ElementId, to: ElementId] = ['FromDate', 'ToDate'];
