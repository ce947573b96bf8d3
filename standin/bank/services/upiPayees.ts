/*
 * Saves, enables, disables and deletes UPI payees in the list that upiOf holds for the phone.
 * Saving gives a payee its reference, by which the other calls find it. Names saved here are also
 * what holderOf returns for an address afterwards.
 */
import { dropPayee, enablePayee, savePayee, type UpiPayee } from '../../../src/bank/upiPayees.ts';
import { agree } from '../agree.ts';
import type { Phone } from '../phone.ts';
import type { Services } from '../service.ts';
import { newReference, upiOf } from '../upi.ts';
import { done, opened, refused } from '../upiEnvelope.ts';
import { holderOf } from './upi.ts';

/**
 * Returns the stored payee itself, not a copy, so callers can change its STATUS directly. An
 * unknown reference throws.
 */
function find(phone: Phone, id: string): UpiPayee {
  const payee = upiOf(phone).payees.find(({ BENIREFID }) => BENIREFID === id);
  if (!payee) throw new Error(`There is no payee ${id}`);
  return payee;
}

/** The customer's saved UPI payees. */
export const services: Services = {
  UPIAddBeneficiary: opened(savePayee, (payee, phone) => {
    const { BeneficiaryName, BeneficiaryAddr, BeneficiaryType } = payee;
    const { payees } = upiOf(phone);
    // The customer names an account themselves.
    if (BeneficiaryType === '1') agree(payee, { BeneficiaryName: holderOf(BeneficiaryAddr, phone) });
    // Disabled payees count as well: they have to be enabled again, not added a second time.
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
    find(phone, BeneRefId).STATUS = '0';
    return done();
  }),
  UPIRemoveBeneficiary: opened(dropPayee, ({ BeneRefId, Status }, phone) => {
    const upi = upiOf(phone);
    const payee = find(phone, BeneRefId);
    // "2" deletes the payee, and any other status only disables it. Comparing by identity works
    // because find returns the object from the list.
    if (Status === '2') upi.payees = upi.payees.filter((other) => other !== payee);
    else payee.STATUS = '1';
    return done();
  }),
};
