/*
 * Flattens a `Nomination` into the fields of a bank request. The nominee and the guardian become
 * one block of texts, and what is unknown about the guardian is sent as empty text instead of
 * being left out.
 */
import type { NamedNominee } from '../../bank/nominees.ts';
import { writeBirth } from '../../shell/formats/births.ts';
import type { Person } from './nominee.ts';
import type { Nomination } from './step.ts';

/** The nominee in the form of the bank's requests, or undefined if there is none. */
export function nomineeBlock(
  { nominee, isNew }: Nomination = {},
  more: Partial<NamedNominee> = {},
): NamedNominee | undefined {
  if (!nominee) return undefined;
  const { birth, customerId = '', guardian, address, relation } = nominee;
  // An address may have fewer than three lines: with two, `nomLine3` is sent empty.
  const [nomLine1 = '', nomLine2 = '', nomLine3 = ''] = address.lines;
  // A nominee entered in the form never counts as a customer, and neither does a registered one
  // whose id is empty or '0'. An id such as '57' gives the flag 'Y' and is sent as
  // `nomCustomerID`; otherwise that field is absent.
  const isCustomer = !isNew && customerId !== '' && customerId !== '0';
  // The order of the spreads matters: `more` replaces the nominee's fields above it, but the
  // guardian's fields come last and replace those in `more`.
  return {
    nomineeName: nominee.name,
    dateOfBirth: writeBirth(birth),
    nomLine1,
    nomLine2,
    nomLine3,
    relAcctHolderId: relation.code,
    relAcctHolderType: relation.name,
    shareAmount: '100',
    sharePercentage: '100',
    state: address.state.name,
    city: address.city.name,
    country: address.country.code,
    zip: address.pin,
    flgBankCustomer: isCustomer ? 'Y' : 'N',
    ...(isCustomer && { nomCustomerID: customerId }),
    ...more,
    ...guardianFields(guardian),
  };
}

/**
 * Without a guardian, the default `{}` leaves `relation` and `address` undefined, and each field
 * falls back to an empty text.
 */
function guardianFields({ name = '', relation, address }: Partial<Person> = {}) {
  const [guardianAddressLine1 = '', guardianAddressLine2 = '', guardianAddressLine3 = ''] =
    address?.lines ?? [];
  return {
    guardianRelNominee: relation?.code ?? '',
    guardianAddressLine1,
    guardianAddressLine2,
    guardianAddressLine3,
    guardianCity: address?.city.name ?? '',
    guardianCountry: address?.country.code ?? '',
    guardianName: name,
    guardianState: address?.state.name ?? '',
    guardianZip: address?.pin ?? '',
  };
}
