/*
 * Takes a customer through applying for a new virtual debit card. `openCardApplication` fetches
 * what the bank offers, fills the form and begins the flow with the holder's name. The flow then
 * reads the account and the kind of card, has the bank check them, asks for confirmation and
 * places the order. A card that is issued is handed to `showCardOnResult` with notes for the
 * customer.
 */
import { checkAccount, fetchOffer, type IssuedCard, issueCard } from '../../bank/virtualCard.ts';
import { checkTerms, fillSelect } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { asReceived } from '../../runtime/server/usualForms.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { showCardOnResult } from './result.ts';
import { mayTryAgain } from './secrets.ts';
import { askVirtualCard } from './shared/service.ts';
import { backHome, views } from './views.ts';

interface Application {
  account: string;
  variant: string;
  holder: string;
}

/** Fetches the accounts that can have a virtual card, and the kinds of cards. */
export async function openCardApplication(): Promise<void> {
  reportStep('virtual_db_apply_click');
  const offer = await askVirtualCard(fetchOffer, { Type: 'APPLY' });
  if (!offer) {
    backHome();
    return;
  }
  const { AccountNumbers, CardVariant, CustomerName } = offer.Response;
  // "A,,B" becomes A and B, and a missing text becomes an empty list. Without the filter, an empty
  // text would give one empty entry, which `offerIn` would select and lock as the only choice.
  const [accounts, variants] = [AccountNumbers, CardVariant].map((text = '') =>
    text.split(',').filter(Boolean),
  );
  setText('acc_holder_name', CustomerName);
  offerIn('acc_number', accounts);
  // With several accounts, the bank only accepts as many kinds as there are accounts.
  offerIn('card_variant_Option', accounts.length > 1 ? variants.slice(0, accounts.length) : variants);
  // The name is no field of the form, so it enters the flow here. `checkWithBank` and the order
  // both send it.
  application.begin({ holder: CustomerName });
}

/** A single value leaves no choice. */
function offerIn(id: ElementId, values: string[]): void {
  fillSelect(id, values);
  const list = document.getElementById(id) as HTMLSelectElement;
  // Set on each call, so a list locked by an earlier visit opens again once there are two values.
  // An empty list stays enabled with nothing to choose.
  list.disabled = values.length === 1;
  // The customer can't change a disabled list, so its one value is selected here for
  // `readApplication` to find.
  if (list.disabled) [list.value] = values;
}

/**
 * Gives undefined while the terms are unticked, even if both fields are filled. The result is
 * partial because the holder comes from `begin`.
 */
function readApplication(): Partial<Application> | undefined {
  reportStep('virtual_db_apply_submit_click');
  const chosen = readFields({
    account: ['acc_number', [Boolean, 'Select Account Number']],
    variant: ['card_variant_Option', [Boolean, 'Select card variant']],
  });
  return checkTerms('TnC1', 'Please check the checkbox to continue') ? chosen : undefined;
}

/**
 * True only if the bank answered without an `ErrorMessage`. No answer also counts as a no.
 */
async function checkWithBank({ account, variant, holder }: Application): Promise<boolean> {
  const request = { Type: 'VALIDATE' as const, AccountNo: account, CardType: variant, CustomerName: holder };
  const answer = await askVirtualCard(checkAccount, request, { afterFailure: backHome });
  // The check has succeeded, but this account can't have a card: the customer may choose another.
  const reason = answer?.ErrorMessage;
  if (reason) await tell('PLQ-INFORMATION', reason);
  return answer !== undefined && !reason;
}

/** Reports the event once the customer has ticked that all is correct. */
export function confirmEntry(event: string): boolean {
  const isAgreed = checkTerms('confirmCheckBox');
  if (isAgreed) reportStep(event);
  return isAgreed;
}

/**
 * `toggleSecrets` compares the current flow with this very object to tell a new card's result from
 * that of a conversion, so both must share one instance.
 */
export const application = orderFlow<Application>({
  shared: views,
  steps: [
    'apply',
    readApplication,
    checkWithBank,
    'confirm',
    () => confirmEntry('virtual_db_apply_confirm_click'),
    order(issueCard, {
      request: ({ account, variant, holder: CustomerName }) => ({
        Request: { CustomerName, AccountNo: account, CardVarient: variant },
        AppVersion: fernlight.plugin.getAppversion(),
      }),
      titles: { success: 'Virtual card issued', failure: 'Virtual card not issued' },
      // The card itself shows the rest.
      result: ({ verdict }, { account }) => (verdict === 'success' ? { rows: [['Account', account]] } : {}),
      // The test for another try comes first: such an answer gives "open" even if it also carries
      // a reason.
      refused: ({ reason }, answer) => (mayTryAgain(answer) ? 'open' : reason ? 'result' : 'leave'),
      events: { opened: ['virtual_db_apply_authentication_click', 'virtual_db_apply_authentication_click'] },
      answered(outcome, answer?: object) {
        const event = outcome?.verdict === 'success' ? 'success' : 'failure';
        // An answer that allows another try isn't counted yet. Otherwise one application could
        // report a failure for each wrong attempt and then a success.
        if (!mayTryAgain(answer)) reportStep(`virtual_db_apply_${event}`);
      },
      // The answer is treated as an issued card only after the verdict, since the cast itself
      // checks nothing. A limit of 5000 adds a note with "Rs.5000/-"; without a limit that note is
      // an empty text, which the filter drops, leaving three.
      keep(answer, { verdict }) {
        if (verdict !== 'success') return {};
        const card = answer as IssuedCard;
        const { MaxTxnLimit: limit } = asReceived(card);
        showCardOnResult(
          {
            maskedCardNumber: card.Maskedcardnumber,
            expiryDate: card.Expirydate,
            NameOnCard: card.AccountHolderName,
            cardVariant: card.CardVarient,
            referenceNumber: card.ReferenceNum,
            AccountNumber: card.AccountNumber,
            ProxyNumber: '',
          },
          [
            'Activate your Virtual Debit card by setting a PIN.',
            'You can set/modify the daily limit in "card control option" which is under "Debit card->Setting->Domestic limits"',
            limit
              ? `Virtual Debit card is exclusively for e-commerce transaction with a maximum daily limit of Rs.${limit}/-.`
              : '',
            'Annual Maintenance Charges (AMC) will be applicable to your virtual debit card.',
          ].filter(Boolean),
        );
        return {};
      },
      kind: 'change',
      seenIn: ['your virtual cards', backHome],
    }),
    'result',
  ],
  rows: ({ account, variant, holder }) => [
    ['Account', account],
    ['Name on the card', holder],
    ['Card', variant],
  ],
  exit: backHome,
});
