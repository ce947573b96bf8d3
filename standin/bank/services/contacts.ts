import type { Services } from '../service';
import { upiOf } from '../upi';

export const services: Services = {
  UPIFetchPayToContactList: (_request, phone) => ({ StatusCode: '0', Response: upiOf(phone).contacts }),
};
