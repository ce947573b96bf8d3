/*
 * Keeps the daily transfer limits of each phone and answers the requests to read them, change them
 * or ask the bank for more. A change writes into the same records that dailyLimit() reads, so it
 * counts from the next call on. The mPIN serves to lower a limit and the other ways of proof to
 * raise it, up to MaxLimit. A wish beyond that is only noted and changes no limit.
 */
import {
  askHigherLimit,
  changeDailyLimit,
  checkBankingPassword,
  checkDebitCard,
  fetchDailyLimits,
  type LimitRecord,
  type LimitType,
  limitTypes,
  listHigherLimits,
} from '../../../src/bank/transferLimits.ts';
import { agree } from '../agree.ts';
import { checkAtmPin } from '../cards.ts';
import { checkPin } from '../checkPin.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

const usual = { CurrentLimit: '500000', MinLimit: '1000', MaxLimit: '1000000' };

/**
 * The spread gives each type a record of its own, so a change to one leaves the others and the
 * usual values alone.
 */
const limits = perPhone(() => limitTypes.map((type): LimitRecord => ({ TxnType: type, ...usual })));

/** What the customer may send in a day, in rupees. */
export function dailyLimit(phone: Phone, type: string): string {
  // A type without a record gets the usual 500000.
  return limits(phone).find(({ TxnType }) => TxnType === type)?.CurrentLimit ?? usual.CurrentLimit;
}

const change = answers(changeDailyLimit, ({ ChangeTransferLimit: { Request } }, phone) => {
  const { AuthType, TxnType, NewLimit, PinNo } = Request;
  if (AuthType === 'mPIN') {
    const loginResponse = checkPin(phone.mpin, PinNo);
    if (loginResponse.status !== 'true') return { CTLResponse: { Error: 'pin failed' }, loginResponse };
  }
  const limit = limits(phone).find((one) => one.TxnType === TxnType)!;
  // Compared as numbers, since as text '90000' would be above '500000'. An unchanged limit counts
  // as a decrease.
  const isHigher = Number(NewLimit) > Number(limit.CurrentLimit);
  agree(Request, {
    CustomerId: phone.customer.custId,
    CurrentLimit: limit.CurrentLimit,
    InterfaceId: isHigher ? 'IncreaseLimit' : 'DecreaseLimit',
    LimitType: isHigher ? 'I' : 'D',
  });
  // The direction has to fit the proof: 500000 to 200000 passes with the mPIN, 500000 to 1000000
  // only without it, and 1000001 not at all.
  const mayChange = isHigher === (AuthType !== 'mPIN') && Number(NewLimit) <= Number(limit.MaxLimit);
  if (mayChange) limit.CurrentLimit = NewLimit;
  // A refused change still has the Status 'Success'; the outcome is the word before the "~" in the
  // nested JSON text.
  const Result = mayChange ? 'Success~' : 'Failure~This limit is not possible.';
  return { CTLResponse: { Status: 'Success', Response: JSON.stringify({ Result }) } };
});

/** Higher limits that the customer has asked for. The first was approved before the demo, others never are. */
const asked = perPhone(() => [{ trans_type: 'FASTAG' as LimitType, auth_status: 'A' }]);

export const searchable: Searchable[] = [
  { name: 'Change the transfer limit', action: 'Transfer Limit', words: 'daily limit increase maximum' },
];

export const services: Services = {
  'GetTransferLimit GetTransferLimit': answers(fetchDailyLimits, (_request, phone) => ({
    Status: 'Success',
    Response: JSON.stringify(limits(phone)),
  })),
  'GetTransferLimit NewLimit': change,
  'MoreTransferLimit MoreTransferLimit_Query': answers(listHigherLimits, (_request, phone) => ({
    status: 'Success',
    ResponseArray: asked(phone),
  })),
  'MoreTransferLimit MoreTransferLimit_New': answers(
    askHigherLimit,
    ({ changeTransferMoreLimit: request }, phone) => {
      const { MaxLimit } = limits(phone).find(({ TxnType }) => TxnType === request.transactionType)!;
      // Exactly 1000000 still throws, as the customer can set that alone; 1000001 is noted.
      if (Number(request.reqLimitAmount) <= Number(MaxLimit))
        throw new Error(`The customer can set ${request.reqLimitAmount} without the bank`);
      asked(phone).push({ trans_type: request.transactionType, auth_status: 'U' });
      return { status: 'Success' };
    },
  ),
  DebitCardValidation: answers(checkDebitCard, ({ CardValReq: { cardPin } }) => ({
    CardValRes: checkAtmPin(cardPin),
  })),
  IBPinValidation: answers(checkBankingPassword, ({ IBRequest: { IBPin } }, phone) => {
    const isRight = Buffer.from(IBPin, 'base64').toString() === phone.password;
    return {
      loginResponse: isRight ? { Status: 'Success' } : { Status: 'Failure', RESULT: 'Wrong password' },
    };
  }),
};
