import { refuse, type Services } from '../service';

const home = '12 MG Road, Bengaluru 560001';

/** Proofs that customers send, and the renewal of their KYC. */
export const services: Services = {
  DMS_DocUploadAPI: ({ appReq }) =>
    appReq.FileName
      ? { appRes: { Status: '0', Response: { data: `DOC-${appReq.FileName}` } } }
      : refuse('REX_0', 'No file'),
  CustomerDemographicsImpl: (_request, { customer }) => ({
    CustDemoResp: {
      CUST_MOB_PHONE: `91${customer.mobile}`,
      CUST_EMAIL: customer.email,
      CUST_TEMPORARYADDRESS: home,
      CUST_PERMANENTADDRESS: '4 Temple Street, Mysuru 570001',
      IFSC_CODE: 'MAVR0000123',
      CKYC_NO: '',
      CUST_IT_NUM: 'ABCPR1234F',
    },
  }),
  ReKycAlert: () => ({ status: 'success', statusCode: '0', mandatoryReKyc: 'N' }),
  DigitalReKYCInitCall: (_request, { customer }) => ({
    DigitalRekycInitRes: {
      statusCode: '0',
      adharNo: 'XXXXXXXX1234',
      RefNum: 'KYC1',
      response: {
        CUST_TEMPORARYADDRESS: home,
        CUST_PERMANENTADDRESS: home,
        CustDemoResp: { CUST_MOB_PHONE: `91${customer.mobile}` },
      },
    },
  }),
};
