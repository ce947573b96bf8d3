import { type Favourite, listFavourites, removeFavourite, saveFavourite } from '../../bank/favourites.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { bankOf } from '../../shell/payments/impsBanks.ts';
import { ask, tell } from '../../shell/question.ts';
import { fetchRecords } from '../../shell/requests/fetchRecords.ts';
import { bankRecord } from '../../shell/requests/records.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import type { OrderRules } from '../authorise/sendOnce.ts';
import { fillField } from '../field/values.ts';
import { orderAtOnce } from '../order/orderAtOnce.ts';
import { pick } from '../picker/picker.ts';
import { readFields } from '../rules/rules.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';

const most = 10;
const nameSheet = 'set_fav_div_main_div';

export const favourites = bankRecord('favourites', async (options) => {
  const request = { tbMbFavourite: { custid: Qzr.custDetails.custId } };
  const reply = await fetchRecords(listFavourites, request, options);
  return reply && (reply.tbMbFavourite ?? []);
});

/** Fetches what the customer has saved. Returns false after telling them why that fails. */
export const fetchFavourites = async (): Promise<boolean> => (await favourites.renew()) !== undefined;

export const savedFavourites = (): Favourite[] => favourites.known() ?? [];

/** If the outcome of a change is unknown, the list shows it. */
const toFavourites: OrderRules = { kind: 'change', seenIn: ['your favourites', 'Favourites'] };

/** The customer reads `done` once the bank has removed it. */
export async function dropFavourite(
  { custid, favid }: Pick<Favourite, 'custid' | 'favid'>,
  done?: string,
): Promise<boolean> {
  const request = { tbMbFavourite: { custid, favid } };
  return (await orderAtOnce(removeFavourite, request, { ...toFavourites, done })) !== undefined;
}

interface Offer {
  /** Offered even if the customer has saved the same payment before. */
  isRepeatable?: true;
  /** Name under which it is saved. If there is none, the customer enters one. */
  nickname?: string;
}

/** The payment that the control on the result saves. */
let offered: ({ payment: Favourite } & Pick<Offer, 'nickname'>) | undefined;
belongsTo('customer', {
  forget: () => {
    offered = undefined;
  },
});

/** Offers to save the payment that has just been made, with the control `SetFav_col` of the page. */
export async function offerFavourite(
  payment: Favourite,
  { isRepeatable, nickname }: Offer = {},
): Promise<void> {
  offered = { payment, nickname };
  hide('SetFav_col');
  // Without the list, the bank itself refuses what it already has.
  await favourites.latest({ background: true });
  showIf(isRepeatable || !isSaved(payment), 'SetFav_col');
}

const payer = ['custid', 'moduletype', 'fromaccount'] as const;
/**
 * `toaccount` may be a bank or an operator, which many payees share. Then `field3` has the payee's mobile number, or
 * `field2` the number that was recharged.
 */
const payee = ['toaccount', 'field2', 'field3'] as const;

function isSaved(payment: Favourite): boolean {
  // A recharge counts as saved whatever its number.
  const members = payment.moduletype === 'RCHGMOBILE' ? payer : [...payer, ...payee];
  return savedFavourites().some(
    (saved) =>
      members.every((member) => String(saved[member] ?? '') === String(payment[member] ?? '')) &&
      hundredths(saved.amount) === hundredths(payment.amount),
  );
}

export async function newFavouriteSet(): Promise<void> {
  if (savedFavourites().length >= most) {
    if (await ask('', undefined, 'VYL-FAV-DELETE')) await removeFavourites();
  } else if (offered?.nickname) await save(offered.nickname);
  else {
    fillField('fav_nickname');
    openSheet(nameSheet);
  }
}

export async function submitNewFavSet(): Promise<void> {
  const typed = readFields({
    nickname: ['fav_nickname', [QzrPattern.alphaNumeric, 'Please enter a valid nickname.']],
  });
  if (!typed) return;
  closeSheet(nameSheet);
  if (savedFavourites().some(({ nickname }) => nickname === typed.nickname)) {
    await tell('VYL-FAV-NAMEPRESENT');
    openSheet(nameSheet);
    return;
  }
  await save(typed.nickname);
}

async function save(nickname: string): Promise<void> {
  if (!offered) return;
  const request = { tbMbFavourite: { ...offered.payment, nickname } };
  if (!(await orderAtOnce(saveFavourite, request, toFavourites))) return;
  hide('SetFav_col');
  await tell('VYL-FAV-SUC');
  await fetchFavourites();
}

/** These kinds have a number instead of an account. */
const numbered = ['RCHGMOBILE', 'RCHGDTH', 'TNEB'];

/** Whom a favourite pays. The name isn't enough: people have several accounts, and customers recharge several numbers. */
export function payeeOf(favourite: Favourite): string {
  const { moduletype, toaccount, field1, field2 } = favourite;
  // Customers don't know the IDs of billers and banks.
  const account = moduletype !== 'IBP' && (bankOf(toaccount) ?? toaccount);
  const parts = numbered.includes(moduletype) ? [operatorOf(favourite), field2] : [field1, account];
  return parts.filter(Boolean).join(', ');
}

/** The first field may only have the operator's ID. */
export const operatorOf = ({ toaccount, field1 }: Favourite): string | undefined => toaccount || field1;

export const askToRemove = (favourite: Favourite): Promise<boolean> =>
  ask([favourite.nickname, payeeOf(favourite)].filter(Boolean).join(', '), undefined, 'VYL-FAV-REMOVE');

/** Makes room: customers remove what they no longer need, until they close the list. */
async function removeFavourites(): Promise<void> {
  const choose = () =>
    pick({
      title: 'Remove a favourite',
      from: savedFavourites(),
      show: (favourite) => ({
        title: favourite.nickname ?? '',
        detail: [payeeOf(favourite), rupees(favourite.amount)].filter(Boolean).join(', '),
      }),
    });
  for (let chosen = await choose(); chosen; chosen = await choose()) {
    if (!(await askToRemove(chosen))) continue;
    // Without the new list nobody knows what there is to remove.
    if (!(await dropFavourite(chosen)) || !(await fetchFavourites())) return;
  }
}

publish(fernlight.app, { newFavouriteSet, submitNewFavSet });
