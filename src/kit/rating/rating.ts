/*
 * Runs the rating sheet from the bank's questions to the customer's answer or refusal.
 * `fetchRating` fills `ratingState`, `openRating` opens the sheet, and `chooseStar` selects the
 * question whose ticked answers `submitRateusBtn` sends. The global `logoutrateus` tells whether a
 * logout is waiting: it has to be set before `openRating`, and stays set while the sheet is open,
 * until `endFlow` clears it and continues the logout.
 */
import {
  type Flags,
  fetchQuestions,
  type Question,
  type RatingOption,
  type RatingQuestion,
  sendRating,
  skipRating,
} from '../../bank/rating.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { inAppReview } from '../../shell/device/appVersion.ts';
import { isIOS } from '../../shell/device/device.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { logOutForGood } from '../../shell/session/logout.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { fillField } from '../field/values.ts';
import { checkField, firstBroken, ifAny, showFault } from '../rules/rules.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';

/*
 * The rating of the app. The bank says at each login whether it wants one, and where: the side menu offers it, or
 * the dashboard asks for it before a logout. The logout then waits for the customer, but never for the bank.
 */

const panel = 'Rate_us_toggle_modal_main_div';
const menuEntry = 'LIT_RATE_US_li';
/**
 * The index is the number of stars less one, and the length is also the number of stars that
 * `chooseStar` goes through.
 */
const remarks = ['1- Poor', '2- Fair', '3- Good', '4- Very Good', '5- Excellent'];
const longestComment = 250;
/** Milliseconds that the bank has to answer a customer who doesn't want to rate. */
const patience = 45_000;

/**
 * The question for the stars tapped last. It stays undefined until a star is tapped, and when the
 * bank has no question for that number.
 */
let question: Question | undefined;
/**
 * The timer of `cancelrateusbtn`, kept out here so that `forget` can stop it as well.
 */
let fallback: ReturnType<typeof setTimeout> | undefined;

declare module '../../runtime/store.ts' {
  interface Stored {
    /** "Y" if customers are asked for a rating when they log out. */
    FeedBack: string;
  }
}

export const ratingState = belongsTo('customer', {
  members: () => ({
    rateUs: undefined as RatingQuestion | undefined,
    feedback: undefined as Flags | undefined,
  }),
  keys: ['FeedBack'],
  // `question` and the timer aren't among the members above, so they have to be cleared by hand.
  forget: () => {
    question = undefined;
    // It would log out the next customer.
    clearTimeout(fallback);
  },
});

/** Fetches the bank's questions, if it has any for this customer. */
export async function fetchRating(): Promise<void> {
  // Emptied before the call, so that flags from an earlier fetch don't count while this one runs.
  ratingState.feedback = undefined;
  const reply = await callBank(
    fetchQuestions,
    { Type: 'FETCH' },
    { background: true, anywhere: true, keepRequestKey: true },
  );
  const { Response: questions, FeedbackResponse: flags } = reply ?? {};
  // Questions and flags only count together: if either is missing, neither is kept. Code that
  // finds `rateUs` can therefore rely on `feedback`.
  ratingState.rateUs = flags && questions;
  ratingState.feedback = questions && flags;
  store('FeedBack', ratingState.feedback?.FeedbackLogoutIsEnable ?? '');
  showRating();
}

function showRating(): void {
  // Without flags the menu entry stays as it is.
  if (ratingState.feedback) showIf(ratingState.feedback.FeedbackRateusIsEnable === 'Y', menuEntry);
}

/** The dashboard asks for the rating. Without questions, the logout goes on. */
export function openRating(): void {
  // `logoutrateus` isn't cleared on this path, because the buttons of the sheet still need it to
  // tell a logout from a visit through the menu.
  if (ratingState.rateUs) {
    if (logoutrateus) setText('ratingIntro', 'Before you go: how do you like this app? Tap a star.');
    openSheet(panel);
    return;
  }
  if (logoutrateus) logOutForGood();
  else void tell('QZR-LOGIN-TECH');
  globalThis.logoutrateus = false;
}

/**
 * Sets up the form for a number of stars, and does so afresh at each tap. With a count of 3, stars
 * 1 to 3 are pressed, 4 and 5 are not, and the remark is "3- Good".
 */
export function chooseStar(count: number): void {
  for (let star = 1; star <= remarks.length; star++) {
    document.getElementById(`ratestar_${star}`)?.setAttribute('aria-pressed', String(star <= count));
  }
  setText('ratingRemark', remarks[count - 1]);
  hide('ratingIntro');
  show('ratingDetails', 'ratingSubmit');
  fillField('ratingComment');
  setText('ratingLeft', String(longestComment));
  // The bank's id of a question is its number of stars, so "3" is found for three stars.
  question = ratingState.rateUs?.questionRequestList.find(
    ({ ratingId }: Question) => Number(ratingId) === count,
  );
  if (question) setText('ratingQuestion', question.questionDescription);
  const options = question?.optionsRequestList ?? [];
  // Boxes stand in the order of `optionsRequestList`; `tickedOptions` matches them by index and
  // depends on that.
  document.getElementById('ratingOptions')?.replaceChildren(...options.map(optionBox));
  showFault('ratingOptions');
}

function optionBox({ optionDescription }: RatingOption): HTMLElement {
  const row = document.createElement('div');
  row.className = 'check check-box';
  const label = document.createElement('label');
  label.className = 'check-label';
  const box = document.createElement('input');
  box.type = 'checkbox';
  // The missing answer is there now.
  box.addEventListener('change', () => showFault('ratingOptions'));
  const text = document.createElement('span');
  text.className = 'check-text';
  // Set as text, so markup in the bank's wording would be shown rather than interpreted.
  text.textContent = optionDescription;
  label.append(box, text);
  row.append(label);
  return row;
}

function tickedOptions(): RatingOption[] {
  const boxes = document.querySelectorAll<HTMLInputElement>('#ratingOptions input');
  return (question?.optionsRequestList ?? []).filter((_option, index) => boxes[index]?.checked);
}

export function leftOverCharacters({ value }: HTMLTextAreaElement): void {
  // 30 characters leave 220; a text beyond the limit shows 0 instead of a negative number.
  setText('ratingLeft', String(Math.max(0, longestComment - value.length)));
}

/**
 * The bank only takes letters, digits and spaces. A sentence can be read without punctuation, but not without
 * letters.
 */
function readComment(): string | undefined {
  // "Don't wait!" becomes "Dont wait". Letters of other scripts survive this step on purpose, so
  // that the rule below can refuse them with a message instead of dropping them silently.
  const text = typedIn('ratingComment').replace(/[^\p{L}\p{M}\p{N}\s]/gu, '');
  const fault = firstBroken(text, [ifAny(/^[A-Za-z0-9\s]+$/, 'Please write in English letters.')]);
  return checkField('ratingComment', [() => !fault, fault ?? '']) ? text : undefined;
}

const flow = (): 'logout' | 'rateus' => (logoutrateus ? 'logout' : 'rateus');

function report(step: string, event = 'click'): void {
  const name = `${flow()}_${step}`;
  reportStep(name, `${name}_${event}`);
}

const flag = (isSet: boolean): 'Y' | 'N' => (isSet ? 'Y' : 'N');

export async function submitRateusBtn(): Promise<void> {
  report('submit');
  const chosen = tickedOptions();
  showFault('ratingOptions', chosen.length === 0 && 'Please choose at least one answer.');
  // Read before the return below, so that a missing answer and a faulty comment are both pointed
  // out at one tap. The test is for undefined, since an empty comment is no fault.
  const comment = readComment();
  if (comment === undefined || chosen.length === 0 || !question || !ratingState.rateUs) return;
  const { ratingId, questionId, questionDescription } = question;
  const isLeaving = flow() === 'logout';
  const request = {
    Type: 'SUBMIT' as const,
    Rating: Number(ratingId),
    Comments: comment,
    TemplateId: ratingState.rateUs.templateId,
    QuestionId: questionId,
    QuestionDescription: questionDescription,
    InApp: 'N',
    LogoutFeedBack: flag(isLeaving),
    RateusFeedback: flag(!isLeaving),
    FeedBack: 'Y',
    AppVersion: fernlight.plugin.getAppversion(),
    OptionsReqList: chosen.map(({ optionId, optionDescription }) => ({
      OptionId: optionId,
      OptionDescription: optionDescription,
    })),
  };
  // The customer doesn't watch the call: the sheet closes now, and `thank` opens it again once the
  // bank has the rating.
  closeSheet(panel);
  // Silent, because `regret` tells the customer about a failure.
  const reply = await callBank(sendRating, request, { silent: true });
  globalThis.submitbtnclicked = true;
  hide(menuEntry);
  if (reply) thank(Number(ratingId));
  else await regret();
}

function thank(rating: number): void {
  globalThis.feedbackSuccess = true;
  hide('ratingForm', 'ratingSubmit', 'ratingCancel');
  show('ratingThanks', 'ratingClose');
  openSheet(panel);
  const { FeedbackIOSInAppRate, FeedbackAndroidInAppRate } = ratingState.feedback ?? {};
  const ratings = ((isIOS() ? FeedbackIOSInAppRate : FeedbackAndroidInAppRate) ?? '').split(',');
  // With "4,5" a rating of 4 goes on to the phone's own review and a 3 stops here. An "N" anywhere
  // in the list stops each rating, and so does a missing setting.
  if (ratings.includes('N') || !ratings.includes(String(rating))) return;
  report('inapprating', 'show');
  inAppReview();
}

async function regret(): Promise<void> {
  await tell(
    'PLQ-INFORMATION',
    'Unable to submit your feedback, due to technical issues. Please try again later',
  );
  endFlow();
}

export function successFeedbackCloseBtn(): void {
  closeSheet(panel);
  endFlow();
}

/** The customer stays, or the logout goes on. */
function endFlow(): void {
  // Read before the flag is cleared, or the waiting logout would be lost.
  const isLeaving = logoutrateus;
  globalThis.logoutrateus = false;
  if (isLeaving) logOutForGood();
}

export async function cancelrateusbtn(): Promise<void> {
  globalThis.cancelbtnclicked = true;
  report('cancel');
  // Taken now, because `goOn` may need it up to 45 seconds later.
  const isLeaving = flow() === 'logout';
  closeSheet(panel);
  let isOver = false;
  const hasLeft = watchScreen();
  // Runs from the bank's reply or from the timer, whichever is first; `isOver` turns a second run
  // into nothing, so the customer isn't logged out twice.
  const goOn = () => {
    clearTimeout(fallback);
    if (isOver) return;
    isOver = true;
    // Only a customer who came through the menu and is still on this screen is taken back to the
    // landing page.
    if (!isLeaving && !hasLeft()) returnTo('LandingPage');
    endFlow();
  };
  fallback = setTimeout(goOn, patience);
  const reply = await callBank(
    skipRating,
    {
      Type: 'CANCEL',
      AppVersion: fernlight.plugin.getAppversion(),
      InAppSkip: 'N',
      LogoutFeedBackSkip: flag(isLeaving),
      RateusFeedBackSkip: flag(!isLeaving),
    },
    { silent: true },
  );
  // The entry disappears only if the bank has taken note of the refusal, even when that reply
  // comes after the timer.
  if (reply) hide(menuEntry);
  goOn();
}

publish(fernlight.app, {
  Rate_us: {
    Customer_feedback: fetchRating,
    hideandShow: showRating,
    chooseStar,
    leftOverCharacters,
    submitRateusBtn,
    cancelrateusbtn,
    successFeedbackCloseBtn,
  },
});
