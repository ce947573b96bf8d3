import { dropPayee, enablePayee, savePayee, type UpiPayee } from '../../../src/bank/upiPayees.ts';
import type { Services } from '../service.ts';
import { newReference, upiOf } from '../upi.ts';
import { done, opened, refused } from '../upiEnvelope.ts';

/** The customer's saved UPI payees. */
export const services: Services = {
  UPIAddBeneficiary: opened(savePayee, ({ BeneficiaryName, BeneficiaryAddr, BeneficiaryType }, phone) => {
    const { payees } = upiOf(phone);
    if (payees.some(({ BENEFICIARYADDRESS }) => BENEFICIARYADDRESS === BeneficiaryAddr)) {
      return refused('This payee is on your list already.');
    }
    payees.push({
      BENIREFID: newReference(),
      BENEFICIARYNAME: BeneficiaryName,
      BENEFICIARYADDRESS: BeneficiaryAddr,
      BENEFICIARYTYPE: BeneficiaryType,
      STATUS: '0',
    });
    return done();
  }),
  UPIUpdateBeneficiary: opened(enablePayee, ({ BeneRefId }, phone) => {
    for (const payee of upiOf(phone).payees) if (payee.BENIREFID === BeneRefId) payee.STATUS = '0';
    return done();
  }),
  UPIRemoveBeneficiary: opened(dropPayee, ({ BeneRefId, Status }, phone) => {
    const upi = upiOf(phone);
    const isOther = ({ BENIREFID }: UpiPayee) => BENIREFID !== BeneRefId;
    if (Status === '2') upi.payees = upi.payees.filter(isOther);
    else for (const payee of upi.payees) if (!isOther(payee)) payee.STATUS = '1';
    return done();
  }),
};
