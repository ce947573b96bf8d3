import type { Biller, Parameter } from '../../bank/billerRecords.ts';
import { listOwnBillers, type OwnBiller, type OwnParameter } from '../../bank/registrations.ts';
import { compareTexts } from '../../shell/formats/texts.ts';
import { callBank } from '../../shell/requests/callBank.ts';

const recharges = ['DTH Recharge', 'Mobile Recharge'];

/** The billers that can be registered here. Returns an empty list after telling the customer why there are none. */
export async function fetchOlderBillers(): Promise<Biller[]> {
  return (await fetchOwnBillers())
    .filter(
      ({ BillerCategory, BillfetchFlag, NoOfAuthenticators }) =>
        !recharges.includes(BillerCategory) && BillfetchFlag !== 'Y' && NoOfAuthenticators,
    )
    .map(asBiller);
}

/** All of the bank's own billers, by name. Returns an empty list after telling the customer why there are none. */
export async function fetchOwnBillers(): Promise<OwnBiller[]> {
  const { custId } = Qzr.custDetails;
  const Biller = { userId: custId, customerId: custId, billerId: 'ALL' } as const;
  const reply = await callBank(listOwnBillers, { Biller });
  const billers = reply?.BillerDetail ?? [];
  return billers.sort((one, other) => compareTexts(one.BillerFullName, other.BillerFullName));
}

/** Describes a biller as the network does, so that one form serves both. */
function asBiller(biller: OwnBiller): Biller {
  const { BillerId, BillerFullName, BillerCategory, NoOfAuthenticators, Authenticators } = biller;
  return {
    billerid: BillerId,
    biller_name: BillerFullName,
    biller_category: BillerCategory,
    authenticators: NoOfAuthenticators.split('#')
      .map((_part, index) => asParameter(Authenticators[`Authenticator${index + 1}`][0]))
      // Its fourth one is always the same.
      .filter((_parameter, index) => BillerId !== lifeInsurance || index !== 3),
  };
}

/** Expects a fourth parameter that nobody has to type. */
export const lifeInsurance = 'LICIND';

function asParameter({ LableName, RegExValidation, ValidationMessage }: OwnParameter): Parameter {
  return {
    parameter_name: LableName,
    data_type: /\[0-9\]/.test(RegExValidation) && !/a/i.test(RegExValidation) ? 'Numeric' : 'AlphaNumeric',
    optional: 'N',
    // An address may contain anything.
    regex: LableName.includes('Address') ? '' : RegExValidation,
    error_message: ValidationMessage,
  };
}
