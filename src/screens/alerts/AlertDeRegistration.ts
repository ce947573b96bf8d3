/*
 * Loads the alert settings of the chosen account into the form and sends the changed ones to the
 * bank. `AlertEnquiry` fills the form and keeps a copy in `known`; `AlertRegister` reads the form
 * again, compares it with that copy, checks the amounts and sends the order. Submitting therefore
 * needs a finished enquiry, which is why the form and the footer stay hidden until then. After a
 * successful order the sent settings become the new `known`.
 */
import { type AlertSettings, type StatementChannel, saveAlerts } from '../../bank/alerts.ts';
import { accountCards, bringAlong, offerAccounts } from '../../kit/accounts/chooser.ts';
import { sendOrder, tellRefusal } from '../../kit/authorise/sendOnce.ts';
import { fillField, isTicked, tick } from '../../kit/field/values.ts';
import { isAmount, isAtLeast } from '../../kit/rules/amountRules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { everyday } from '../../shell/accounts/debit.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { reportStep } from '../../shell/analytics.ts';
import { ask, tell } from '../../shell/question.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';
import { selectedAccountAlerts } from './shared/alerts.ts';
import { alertsForm } from './shared/screens.ts';

/**
 * The smallest amount for an alert on money received or spent, and the value filled in for one
 * that is off.
 */
const least = '5000.00';

/** The form as filled from the bank's reply. */
let known: AlertSettings;

export const backPressed = wayBack();

export function load_AlertDeRegistration(): void {
  hide('footer');
  const accounts = accountCards({ kinds: everyday });
  // An account given by the previous page narrows the choice to that one.
  const only = alertsForm.given();
  // Returning selects it again.
  if (only) bringAlong(only);
  const offered = only ? accounts.filter(({ AccountNo }) => AccountNo === only) : accounts;
  offerAccounts('FromAccRow', offered, { changed: AlertEnquiry });
  // The accounts must be offered before this check. If none is selected there is nothing to load,
  // so the customer gets a message and then goes back.
  if (chosenAccount('FromAccRow')) void AlertEnquiry();
  else void tell('PLQ-INFORMATION', 'Alerts are not available for your accounts.').then(backPressed);
}

export async function AlertEnquiry(): Promise<void> {
  // Hidden first, so that the settings of the previous account can't be seen or submitted while
  // the new ones load.
  hide('alerts', 'footer');
  const alerts = await selectedAccountAlerts();
  if (!alerts) return;
  // All three are off, which counts as having no alerts. A customer who doesn't want to set them
  // leaves the page.
  const isNew = [alerts.bal, alerts.Credit, alerts.Debit].every((delivery) => delivery === 'None');
  if (isNew && !(await ask('This account has no alerts yet. Do you want to set them?'))) {
    backPressed();
    return;
  }
  fillAlerts(alerts);
  // Read back from the form instead of kept from the reply, so that defaults and formatting are
  // the same on both sides when `hasChanged` compares.
  known = readAlerts();
  show('alerts', 'footer');
}

function fillAlerts({ bal, Credit, Debit, frq, CRED, DEB }: AlertSettings): void {
  const boxes = { Bal1: bal, Cred1: Credit, Deb1: Debit };
  for (const [suffix, delivery] of Object.entries(boxes)) {
    // BOTH ticks the two boxes, SMS or EMAIL one of them, and None neither. `deliveryMode` does
    // the reverse.
    tick(`sms${suffix}`, delivery === 'BOTH' || delivery === 'SMS');
    tick(`email${suffix}`, delivery === 'BOTH' || delivery === 'EMAIL');
  }
  // An alert that is off, or has no frequency, starts at DAILY.
  fillField('paramBal', (bal !== 'None' && frq) || 'DAILY');
  // An alert that is off shows the minimum instead of its stored amount. `AlertRegister` sends
  // 0.00 for such alerts, and that would fail the check as soon as the customer turned one on.
  fillField('paramCred', unsigned(Credit === 'None' ? least : CRED));
  fillField('paramDeb', unsigned(Debit === 'None' ? least : DEB));
}

function readAlerts(): AlertSettings {
  return {
    Debit: deliveryMode('Deb1'),
    Credit: deliveryMode('Cred1'),
    bal: deliveryMode('Bal1'),
    frq: typedIn('paramBal'),
    CRED: typedIn('paramCred'),
    DEB: typedIn('paramDeb'),
  };
}

function deliveryMode(suffix: string): StatementChannel {
  const sms = isTicked(`sms${suffix}`);
  const email = isTicked(`email${suffix}`);
  // Two ticks must be tested first, or SMS would win and the e-mail would be lost.
  if (sms && email) return 'BOTH';
  return sms ? 'SMS' : email ? 'EMAIL' : 'None';
}

/** Frequency and amount don't matter for an alert that is off and stays off. */
function hasChanged(alerts: AlertSettings): boolean {
  // Compared as numbers, so that a different way of writing the same amount is no change.
  const differs = (amount: 'CRED' | 'DEB') => hundredths(alerts[amount]) !== hundredths(known[amount]);
  return (
    alerts.bal !== known.bal ||
    alerts.Credit !== known.Credit ||
    alerts.Debit !== known.Debit ||
    (known.bal !== 'None' && alerts.frq !== known.frq) ||
    (known.Credit !== 'None' && differs('CRED')) ||
    (known.Debit !== 'None' && differs('DEB'))
  );
}

/** Alerts for every small payment would cost more than they are worth. */
function limitCheck(id: ElementId, delivery: StatementChannel, amount: string): boolean {
  // An alert that is off passes whatever its field holds. With SMS ticked, "4999" fails against
  // the minimum of 5000.00, and so does text that isn't an amount.
  const isEnough = delivery === 'None' || (isAmount(amount) && isAtLeast(least)(amount));
  if (!isEnough) fillField(id);
  // Also called for a good amount, with false, so that a mark from an earlier attempt doesn't
  // stay.
  markField(document.getElementById(id), !isEnough);
  return isEnough;
}

export async function AlertRegister(): Promise<void> {
  reportStep('alert_registration_deregistration', 'alert_reg_dereg_submit');
  const account = chosenAccount('FromAccRow');
  if (!account) return;
  const alerts = readAlerts();
  // Comes before the amount checks: an unchanged form gets this message even if a stored amount is
  // below the minimum.
  if (!hasChanged(alerts)) {
    await tell('PLQ-INFORMATION', 'No Alerts registration has been made.');
    return;
  }
  // Both checks run before the result is looked at. Joined with `&&`, the second field would stay
  // unmarked when the first one fails.
  const areEnough = [
    limitCheck('paramCred', alerts.Credit, alerts.CRED),
    limitCheck('paramDeb', alerts.Debit, alerts.DEB),
  ];
  if (areEnough.includes(false)) {
    await tell('PLQ-ERROR-001', `Amount Should be minimum ₹${unsigned(least)}`);
    return;
  }
  // Done after the checks, which need the typed amounts. The form keeps what the customer typed;
  // just the order changes.
  if (alerts.Credit === 'None') alerts.CRED = '0.00';
  if (alerts.Debit === 'None') alerts.DEB = '0.00';
  // The keys of `AlertSettings` go into the request under their own names, so renaming one changes
  // what the bank receives.
  const request = callEnvelope('0031', {
    Option: 'alertreq' as const,
    Custid: Qzr.custDetails.custId,
    selAcct: account.AccountNo,
    Module: '1',
    ...alerts,
  });
  // The callback in `seenIn` loads the alerts again through `AlertEnquiry`, which also renews
  // `known` when it gets through.
  const saved = await sendOrder(saveAlerts, request, {
    kind: 'change',
    seenIn: ['the alerts of your account', () => AlertEnquiry().then(() => true)],
  });
  // Here and after a refusal `known` keeps the old settings, so the same form still counts as
  // changed and can be sent again.
  if (!saved) return;
  if (saved.verdict === 'failure') {
    await tellRefusal(saved);
    return;
  }
  // The next change starts from here: the customer may want the old alerts back.
  known = alerts;
  const text = 'Alert maintenance for the selected account has been submitted successfully.';
  await tell('PLQ-INFORMATION', text, { title: 'Alert Reg/ Dereg' });
}
