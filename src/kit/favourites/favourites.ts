import { type Favourite, listFavourites, removeFavourite, saveFavourite } from '../../bank/favourites.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amountTexts.ts';
import type { CallOptions } from '../../shell/callBank.ts';
import { fetchRecords } from '../../shell/fetchRecords.ts';
import { textFault } from '../../shell/fieldRules.ts';
import { hundredths } from '../../shell/moneySums.ts';
import { ask, tell } from '../../shell/question.ts';
import { bankRecord } from '../../shell/records.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import type { OrderRules } from '../authorise/sendOnce.ts';
import { fillField } from '../field/values.ts';
import { orderAtOnce } from '../order/orderAtOnce.ts';
import { pick } from '../picker/picker.ts';
import { checkField } from '../rules/rules.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';

const most = 10;
const nameSheet = 'set_fav_div_main_div';

const favourites = bankRecord('favourites', async (options) => {
  const request = { tbMbFavourite: { custid: Qzr.custDetails.custId } };
  const reply = await fetchRecords(listFavourites, request, { paint: true, ...options });
  return reply && (reply.tbMbFavourite ?? []);
});

/** Fetches what the customer has saved. Returns false after telling them why that fails. */
export const fetchFavourites = async (options?: CallOptions): Promise<boolean> =>
  (await favourites.renew(options)) !== undefined;

export const savedFavourites = (): Favourite[] => favourites.known() ?? [];

/** If the outcome of a change is unknown, the list shows it. */
const toFavourites: OrderRules = { kind: 'change', seenIn: ['your favourites', 'Favourites'] };

export const dropFavourite = async ({
  custid,
  favid,
}: Pick<Favourite, 'custid' | 'favid'>): Promise<boolean> =>
  (await orderAtOnce(removeFavourite, { tbMbFavourite: { custid, favid } }, toFavourites)) !== undefined;

interface Offer {
  /**
   * Members that identify a payment. If a saved payment of this amount has the same ones, this one isn't offered.
   * With an empty list, every payment is offered.
   */
  sameBy?: (keyof Favourite)[];
  /** Name under which it is saved. If there is none, the customer enters one. */
  nickname?: string;
  /** The customer's own name for the payee, as a suggestion. */
  knownAs?: string;
}

/** The payment that the control on the result saves. */
let offered: ({ payment: Favourite } & Pick<Offer, 'nickname' | 'knownAs'>) | undefined;
belongsTo('customer', {
  forget: () => {
    offered = undefined;
  },
});

/** Offers to save the payment that has just been made, with the control `SetFav_col` of the page. */
export async function offerFavourite(
  payment: Favourite,
  { sameBy = identity, ...names }: Offer = {},
): Promise<void> {
  offered = { payment, ...names };
  hide('SetFav_col');
  // Without the list, the bank itself refuses what it already has.
  await favourites.latest({ background: true });
  showIf(!isSaved(payment, sameBy), 'SetFav_col');
}

/**
 * `toaccount` may be the number of a bank, which many payees share. Their mobile numbers in `field3` tell them apart.
 */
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
  if (!(await orderAtOnce(saveFavourite, request, toFavourites))) return;
  hide('SetFav_col');
  await tell('VYL-FAV-SUC');
  await fetchFavourites();
}

/** Makes room: customers remove what they no longer need, until they close the list. */
async function removeFavourites(): Promise<void> {
  const choose = () =>
    pick({
      title: 'Remove a favourite',
      from: savedFavourites(),
      show: ({ nickname = '', moduletype, toaccount, field1, amount }) => ({
        title: nickname,
        // A bill names its biller by an ID. An older TV recharge names no payee.
        detail: [moduletype === 'IBP' ? field1 : toaccount, rupees(amount)].filter(Boolean).join(', '),
      }),
    });
  for (let chosen = await choose(); chosen; chosen = await choose()) {
    if (!(await ask('', undefined, 'VYL-FAV-REMOVE'))) continue;
    // Without the new list nobody knows what there is to remove.
    if (!(await dropFavourite(chosen)) || !(await fetchFavourites())) return;
  }
}

publish(fernlight.app, { newFavouriteSet, submitNewFavSet });
