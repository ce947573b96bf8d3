import { type BrokerOpening, openBroker } from '../../bank/demat.ts';
import { leavablePanel } from '../../kit/authorise/authorise.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { isSafeAddress } from '../../shell/addresses.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { leaveForBrowser } from '../../shell/partners/openPage.ts';
import { tell } from '../../shell/question.ts';
import { openScreen } from '../../shell/screens.ts';
import { type Broker, brokers, brokerTerms } from './brokers.ts';
import { proofFor } from './shared/trading.ts';

Object.assign(Qzr, { TradeName: '', Tradeurl: '', OpenTradingAccount: {} });

const flow = orderFlow({
  steps: [
    'brokers',
    startOpening,
    isAccepted,
    {
      ...proofFor('OpenTradingAccount'),
      only: () => Object.values(Qzr.OpenTradingAccount).includes('2'),
    },
    () => leaveForBrowser(Qzr.Tradeurl),
  ],
  rows: () => [],
  views: { authorise: leavablePanel },
  exit: { screen: 'DematMenu', animation: 9 },
});
export const { backPressed } = flow;

export function TradingAccountlistClick(broker: Broker): void {
  Qzr.TradeName = broker;
  void flow.proceed();
}

const chosen = () => brokers[Qzr.TradeName as Broker];

async function startOpening(): Promise<boolean> {
  const request = { Type: chosen().Type, OnlineTradingAccntReq: {} };
  const answer = await callBank(openBroker, request, { paint: true });
  if (!answer) return false;
  const { URL: address, geogit, religare, ...accounts }: BrokerOpening = answer.response ?? {};
  if (accounts.CASAAccList?.length) {
    Qzr.OnlineTradingAccDetails = accounts;
    openScreen('Online_Trading_Account');
    return false;
  }
  if (accounts.CASAAccList && !address) {
    await tell('PLQ-INFORMATION', 'You are not allowed for this transaction.');
    return false;
  }
  Object.assign(Qzr, { Tradeurl: address, OpenTradingAccount: { geogit, religare } });
  if (isSafeAddress(address)) return true;
  await tell('PLQ-ERROR', 'Invalid Response Received');
  return false;
}

let accept = (): void => {};

/** Closing the terms doesn't accept them. */
function isAccepted(): Promise<boolean> {
  openSheet(brokerTerms);
  return new Promise((resolve) => {
    accept = () => resolve(true);
    const sheet = document.getElementById(brokerTerms);
    sheet?.addEventListener('close', () => resolve(false), { once: true });
  });
}

function report(answer: 'Accept' | 'Cancel'): void {
  const { event } = chosen();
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
