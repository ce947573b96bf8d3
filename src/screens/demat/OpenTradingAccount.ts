import { type BrokerOpening, openBroker } from '../../bank/demat.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { notAllowed } from '../../shell/accounts/debit.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isSafeAddress } from '../../shell/links/addresses.ts';
import { leaveForBrowser } from '../../shell/partners/openPage.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { type Broker, brokers, brokerTerms } from './brokers.ts';
import { tradingAccount } from './shared/screens.ts';
import { proofFor } from './shared/trading.ts';

let broker: Broker;

const flow = orderFlow<{ address?: string; mustProve: boolean }>({
  steps: [
    'brokers',
    startOpening,
    askForConsent,
    { ...proofFor('OpenTradingAccount'), only: ({ mustProve }) => mustProve },
    ({ address }) => leaveForBrowser(address, { fails: 'fernlight.app.fnFailure' }),
  ],
  rows: () => [],
  panelBack: 'close',
  exit: { screen: 'DematMenu' },
});
export const { backPressed } = flow;

export function TradingAccountlistClick(name: Broker): void {
  broker = name;
  void flow.proceed();
}

async function startOpening() {
  const request = { Type: brokers[broker].Type, OnlineTradingAccntReq: {} };
  const answer = await callBank(openBroker, request);
  if (!answer) return false;
  const { URL: address, geogit, religare, ...accounts }: BrokerOpening = answer.response ?? {};
  if (accounts.CASAAccList?.length) {
    tradingAccount.open(accounts);
    return false;
  }
  if (accounts.CASAAccList && !address) {
    await tell(...notAllowed());
    return false;
  }
  if (isSafeAddress(address)) return { address, mustProve: [geogit, religare].includes('2') };
  await tell('PLQ-ERROR', 'Invalid Response Received');
  return false;
}

let accept = (): void => {};

/** Closing the terms doesn't accept them. */
function askForConsent(): Promise<boolean> {
  openSheet(brokerTerms);
  return new Promise((resolve) => {
    accept = () => resolve(true);
    const sheet = document.getElementById(brokerTerms);
    sheet?.addEventListener('close', () => resolve(false), { once: true });
  });
}

function report(answer: 'Accept' | 'Cancel'): void {
  const { event } = brokers[broker];
  reportStep(event, `${event}_${answer}`);
}

export function acceptbtnonclick(): void {
  report('Accept');
  accept();
  closeSheet(brokerTerms);
}

export function cancelbtnonclick(): void {
  closeSheet(brokerTerms);
  report('Cancel');
}
