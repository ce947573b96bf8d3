import type { Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

/** What the services menu asks for. */
export const services: Services = {
  socialsecurity_BlockoutCall: () => ({ status: 'success', statusCode: '0' }),
  CallBackService: () => ({ OMBRINMOBRES: { Response: 'We will call you within two hours.' } }),
  PFMSEPAInitValidator: (_request, phone) => ({
    PFMSAuthorizationResp: {
      statusCode: '0',
      response: { CASAAccountArray: accountRecords(phone).filter(({ Flg }) => Flg === 'CA') },
    },
  }),
};
