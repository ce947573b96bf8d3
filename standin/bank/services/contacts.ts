import type { Services } from '../service.ts';
import { upiOf } from '../upi.ts';

export const services: Services = {
  UPIFetchPayToContactList: (_request, phone) => ({ StatusCode: '0', Response: upiOf(phone).contacts }),
};
