import { listFavourites, removeFavourite, saveFavourite } from '../../bank/favourites.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { callBank } from '../../shell/callBank.ts';
import { textFault } from '../../shell/fieldRules.ts';
import { hundredths } from '../../shell/moneySums.ts';
import { ask, tell } from '../../shell/question.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { fillField } from '../field/values.ts';
import { pick } from '../picker/picker.ts';
import { checkField } from '../rules/rules.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';

/** A payment that the customer has saved to make again. */
export interface Favourite {
  custid: string;
  /** Kind of payment, such as "OWN" or "NEFT". */
  moduletype: string;
  fromaccount: string;
  toaccount: string;
  amount: number | string;
  field1?: string;
  field2?: string;
  field3?: string;
  field4?: string;
  nickname?: string;
  favid?: string;
}

const most = 10;
const nameSheet = 'set_fav_div_main_div';

/** Fetches what the customer has saved. Answers false once he has been told why that fails. */
export async function fetchFavourites(): Promise<boolean> {
  const request = { tbMbFavourite: { custid: Qzr.custDetails.custId } };
  let saved: string | undefined;
  const reply = await callBank(listFavourites, request, {
    paint: true,
    noRecords: () => {
      saved = '';
    },
  });
  if (reply) saved = JSON.stringify(reply);
  if (saved !== undefined) store('FAVOURITE', saved);
  return saved !== undefined;
}

export function savedFavourites(): Favourite[] {
  const kept = retrieve('FAVOURITE');
  return (kept && JSON.parse(kept).tbMbFavourite) || [];
}

/** Forgets one that the bank has removed. */
export function dropFavourite({ favid }: Favourite): void {
  const tbMbFavourite = savedFavourites().filter((saved) => saved.favid !== favid);
  store('FAVOURITE', JSON.stringify({ tbMbFavourite }));
}

/** The favourite that the customer wants to pay again, if it is of a kind that the screen pays. It is handed over once. */
export function takeFavourite(...kinds: string[]): Favourite | undefined {
  const chosen: Favourite | undefined = JSON.parse(retrieve('FAVTRANS') || 'null') ?? undefined;
  store('FAVTRANS', '');
  return chosen && kinds.includes(chosen.moduletype) ? chosen : undefined;
}

interface Offer {
  /**
   * Members that make a saved payment of this amount the same one, which isn't offered again. With none of them
   * every payment is offered.
   */
  sameBy?: (keyof Favourite)[];
  /** Name under which it is saved. The customer gives one himself where there is none. */
  nickname?: string;
  /** What he calls the payee elsewhere: the name to begin with. */
  knownAs?: string;
}

/** What the control on the result saves. */
let offered: ({ payment: Favourite } & Pick<Offer, 'nickname' | 'knownAs'>) | undefined;
belongsTo('customer', {
  forget: () => {
    offered = undefined;
  },
});

/** Offers to save the payment that has just been made, with the control `SetFav_col` of the page. */
export function offerFavourite(payment: Favourite, { sameBy = identity, ...names }: Offer = {}): void {
  offered = { payment, ...names };
  showIf(!isSaved(payment, sameBy), 'SetFav_col');
}

/** `toaccount` may be the number of a bank, which many payees have: their mobile numbers in `field3` tell them apart. */
const identity: (keyof Favourite)[] = ['custid', 'moduletype', 'fromaccount', 'toaccount', 'field3'];

function isSaved(payment: Favourite, sameBy: (keyof Favourite)[]): boolean {
  if (sameBy.length === 0) return false;
  return savedFavourites().some(
    (saved) =>
      sameBy.every((member) => String(saved[member] ?? '') === String(payment[member] ?? '')) &&
      hundredths(saved.amount) === hundredths(payment.amount),
  );
}

const isTaken = (nickname?: string): boolean =>
  savedFavourites().some((saved) => saved.nickname === nickname);

async function newFavouriteSet(): Promise<void> {
  if (savedFavourites().length >= most) {
    if (await ask('', undefined, 'VYL-FAV-DELETE')) await removeFavourites();
  } else if (offered?.nickname) await save(offered.nickname);
  else {
    const { knownAs = '' } = offered ?? {};
    const isFit =
      QzrPattern.alphaNumeric.test(knownAs) &&
      !textFault(document.getElementById('fav_nickname'), knownAs) &&
      !isTaken(knownAs);
    fillField('fav_nickname', isFit ? knownAs : '');
    openSheet(nameSheet);
  }
}

async function submitNewFavSet(): Promise<void> {
  const nickname = typedIn('fav_nickname');
  if (!checkField('fav_nickname', nickname, [[QzrPattern.alphaNumeric, 'Please enter a valid nickname.']]))
    return;
  closeSheet(nameSheet);
  if (isTaken(nickname)) {
    await tell('VYL-FAV-NAMEPRESENT');
    openSheet(nameSheet);
    return;
  }
  await save(nickname);
}

async function save(nickname: string): Promise<void> {
  if (!offered) return;
  const request = { tbMbFavourite: { ...offered.payment, nickname } };
  const isDone = await callBank(saveFavourite, request, { silent: true });
  if (isDone) {
    hide('SetFav_col');
    await tell('VYL-FAV-SUC');
  }
  // Where the list can't be had either, he has read why.
  if ((await fetchFavourites()) && !isDone) await tell('QZR-LOGIN-TECH');
}

/** Makes room: the customer removes what he no longer needs, until he closes the list. */
async function removeFavourites(): Promise<void> {
  const choose = () =>
    pick({
      title: 'Remove a favourite',
      from: savedFavourites(),
      show: ({ nickname = '', moduletype, toaccount, field1, amount }) => ({
        title: nickname,
        // A bill knows its biller by an id. An older recharge of television names no payee.
        detail: [moduletype === 'IBP' ? field1 : toaccount, rupees(amount)].filter(Boolean).join(', '),
      }),
    });
  for (let chosen = await choose(); chosen; chosen = await choose()) {
    if (!(await ask('', undefined, 'VYL-FAV-REMOVE'))) continue;
    const { custid, favid } = chosen;
    const isRemoved = await callBank(removeFavourite, { tbMbFavourite: { custid, favid } }, { silent: true });
    if (!isRemoved) {
      await tell('VYL-PLQ-DELFAV');
      return;
    }
    await fetchFavourites();
  }
}

const app = { newFavouriteSet, submitNewFavSet };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
