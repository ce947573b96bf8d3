import { refuse, type Services } from '../service';

/** Proofs that customers send, and the renewal of their KYC. */
export const documentServices: Services = {
  DMS_DocUploadAPI: ({ appReq }) =>
    appReq.FileName
      ? { appRes: { Status: '0', Response: { data: `DOC-${appReq.FileName}` } } }
      : refuse('REX_0', 'No file'),
  DigitalReKYCInitCall: (_request, { customer }) => ({
    DigitalRekycInitRes: {
      statusCode: '0',
      adharNo: 'XXXXXXXX1234',
      RefNum: 'KYC1',
      response: {
        CUST_TEMPORARYADDRESS: '12 MG Road, Bengaluru 560001',
        CUST_PERMANENTADDRESS: '12 MG Road, Bengaluru 560001',
        CustDemoResp: { CUST_MOB_PHONE: `91${customer.mobile}` },
      },
    },
  }),
};
