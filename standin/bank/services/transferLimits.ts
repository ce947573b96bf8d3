import { type LimitRecord, limitKinds } from '../../../src/screens/transfers/limitKinds.ts';
import { checkAtmPin } from '../cards.ts';
import { checkPin } from '../checkPin.ts';
import { type Phone, perPhone } from '../phone.ts';
import type { Searchable, Services } from '../service.ts';

const usual = { CurrentLimit: '500000', MinLimit: '1000', MaxLimit: '1000000' };

const limits = perPhone(() => limitKinds.map(({ type }): LimitRecord => ({ TxnType: type, ...usual })));

/** What the customer may send in a day, in rupees. */
export function dailyLimit(phone: Phone, type: string): string {
  return limits(phone).find(({ TxnType }) => TxnType === type)?.CurrentLimit ?? usual.CurrentLimit;
}

interface LimitRequest {
  ChangeTransferLimit: {
    Request: { InterfaceId: string; TxnType: string; NewLimit: string; PinNo?: string };
  };
}

function getOrChange({ ChangeTransferLimit: { Request } }: LimitRequest, phone: Phone): object {
  const { InterfaceId, TxnType, NewLimit, PinNo } = Request;
  if (InterfaceId === 'GetTransferLimit') {
    return { Status: 'Success', Response: JSON.stringify(limits(phone)) };
  }
  if (InterfaceId === 'DecreaseLimit') {
    const loginResponse = checkPin(phone.mpin, PinNo);
    if (loginResponse.status !== 'true') return { CTLResponse: { Error: 'pin failed' }, loginResponse };
  }
  const limit = limits(phone).find((one) => one.TxnType === TxnType);
  if (limit) limit.CurrentLimit = NewLimit;
  const Result = limit ? 'Success~' : 'Failure~There is no such limit.';
  return { CTLResponse: { Status: 'Success', Response: JSON.stringify({ Result }) } };
}

interface MoreRequest {
  changeTransferMoreLimit: { ifaceId: string; transactionType: string };
}

/** Higher limits that the customer has asked for. Nobody ever approves them here. */
const asked = perPhone(() => [] as { trans_type: string; auth_status: 'U' }[]);

function askForMore({ changeTransferMoreLimit: request }: MoreRequest, phone: Phone): object {
  if (request.ifaceId === 'MoreTransferLimit_Query')
    return { status: 'Success', ResponseArray: asked(phone) };
  asked(phone).push({ trans_type: request.transactionType, auth_status: 'U' });
  return { status: 'Success' };
}

export const searchable: Searchable[] = [
  { name: 'Change the transfer limit', action: 'Transfer Limit', words: 'daily limit increase maximum' },
];

export const services: Services = {
  GetTransferLimit: getOrChange,
  MoreTransferLimit: askForMore,
  DebitCardValidation: ({ CardValReq: { cardPin } }) => ({ CardValRes: checkAtmPin(cardPin) }),
  IBPinValidation: ({ IBRequest: { IBPin } }, phone) => {
    const isRight = Buffer.from(IBPin, 'base64').toString() === phone.password;
    return {
      loginResponse: isRight ? { Status: 'Success' } : { Status: 'Failure', RESULT: 'Wrong password' },
    };
  },
};
