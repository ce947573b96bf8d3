import { type UpiChange, type UpiService, usualUpi } from './upi.ts';

export interface UpiPayee {
  BENIREFID: string;
  BENEFICIARYNAME: string;
  /** A payment address; or account number, "@" and IFSC, then "." and more. */
  BENEFICIARYADDRESS: string;
  /** "1" for a payment address, "2" for an account. */
  BENEFICIARYTYPE: string;
  /** "0" active, "1" disabled. */
  STATUS: string;
}

export const listSaved: UpiService<object, UpiPayee[]> = {
  name: 'UPIViewBeneficiary',
  node: 'ViewBeneficiary',
  ...usualUpi,
};

export const savePayee: UpiChange<{
  BeneficiaryName: string;
  BeneficiaryAddr: string;
  BeneficiaryType: string;
  PayerMobileNo: string;
}> = {
  name: 'UPIAddBeneficiary',
  callId: 'AddUPIBen',
  node: 'AddBeneficiary',
  changes: ['upiPayees'],
  ...usualUpi,
};

export const enablePayee: UpiChange<{ BeneRefId: string }> = {
  name: 'UPIUpdateBeneficiary',
  node: 'UpdateBeneficiary',
  changes: ['upiPayees'],
  ...usualUpi,
};

/** Disables ("1") or deletes ("2") a payee. */
export const dropPayee: UpiChange<{ BeneRefId: string; Status: '1' | '2' }> = {
  name: 'UPIRemoveBeneficiary',
  node: 'RemoveBeneficiary',
  changes: ['upiPayees'],
  ...usualUpi,
};
