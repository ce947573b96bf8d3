/*
 * Turns the account totals in `Qzr.accounts` into the carousel of balance cards. `dashboardCards`
 * builds plain cards, `dressCard` adds what they display, and `paintCards` writes them into the
 * list. A first showing goes through `loadAccountLists`, which also hides balances and starts the
 * carousel. New balances go through `paintNewBalances`, which leaves the carousel alone as long as
 * the set of cards is the same.
 */
import { startCarousel } from '../../kit/carousel/slots.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { currencySymbol } from '../../runtime/formats/currency.ts';
import { figures } from '../../runtime/formats/numbers.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { showNewBalances } from '../../shell/accounts/list.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { reportTap } from '../../shell/analytics.ts';
import { launchAccounts, openAccountGroup } from '../accounts/shared/groups.ts';
import type { AccountGroup } from '../accounts/shared/screens.ts';
import { showUnreadCount } from './notifications.ts';

/** One card: a group of the customer's accounts in one currency, or a kind of deposit that they don't have yet. */
export interface AccountCard {
  Label: AccountGroup;
  /**
   * Empty on the offer of a deposit, which is how `dressCard` recognises one.
   */
  CurrencyCode: string;
  BalanceAvail: string;
  /**
   * Empty for a total of zero, so such a card has no mask.
   */
  MaskingBalanceAvail: string;
}

/**
 * Pairs each list of accounts with its totals by currency. These five kinds share one card per
 * currency.
 */
const everyday = [
  ['cur_acc', 'tot_cur_acc_bal'],
  ['sav_acc', 'tot_sav_acc_bal'],
  ['overdr_acc', 'tot_overdr_acc_bal'],
  ['cashcr_acc', 'tot_cashcr_acc_bal'],
  ['others', 'tot_others_bal'],
] as const;

export function dashboardCards(): AccountCard[] {
  const { accounts } = Qzr;
  const totals = new Map<string, number>();
  for (const [list, sums] of everyday) {
    for (const { CurrencyCode: currency } of accounts[list]) {
      // Adds in whole hundredths to avoid the rounding errors of decimal fractions: 1000.10 and
      // 500.25 become 100010 + 50025 = 150035, which is 1500.35 on the card. A list's total is
      // added once per entry, so a list must name a currency only once.
      totals.set(currency, (totals.get(currency) ?? 0) + hundredths(accounts[sums][currency]));
    }
  }
  // The order here is the order in the carousel. Without loans there is no loan card, whereas a
  // missing kind of deposit still gets one.
  return [
    ...[...totals].map(([currency, total]) => card('Current/Savings Accounts', currency, total / 100)),
    ...depositCards('Fixed Deposits', 'fixed_dep', 'tot_fixed_dep_bal'),
    ...accounts.loans.map(({ CurrencyCode: currency }) =>
      card('Loans', currency, accounts.tot_loans_bal[currency]),
    ),
    ...depositCards('Recurring Deposits', 'rec_dep', 'tot_rec_dep_bal'),
  ];
}

function depositCards(
  label: AccountCard['Label'],
  list: 'fixed_dep' | 'rec_dep',
  sums: 'tot_fixed_dep_bal' | 'tot_rec_dep_bal',
): AccountCard[] {
  const { [list]: deposits, [sums]: totals } = Qzr.accounts;
  if (deposits.length === 0) {
    return [{ Label: label, CurrencyCode: '', BalanceAvail: '', MaskingBalanceAvail: '' }];
  }
  return deposits.map(({ CurrencyCode: currency }) => card(label, currency, totals[currency]));
}

function card(Label: AccountCard['Label'], CurrencyCode: string, total: number): AccountCard {
  const { user, util } = fernlight;
  // Replaces just the digits, so separators stay in place: a text of 1234.50 becomes ****.**.
  const hidden = util.unFormatNumber(total, user.decimalseperator).replace(/\d/g, '*');
  return {
    Label,
    CurrencyCode,
    BalanceAvail: figures(total),
    MaskingBalanceAvail: total === 0 ? '' : hidden,
  };
}

/**
 * Paints what is already known first, then hands over the callback for new balances.
 */
export function showAccounts(): void {
  loadAccountLists();
  showNewBalances(paintNewBalances);
}

/** Repaints the cards with every balance hidden. */
export function loadAccountLists(front = 0): void {
  const cards = dashboardCards();
  paintCards(cards);
  for (const balance of document.querySelectorAll('.holding-shown'))
    balance.classList.remove('holding-shown');
  // Comes after the painting, since the carousel needs its cards in place. `front` is the index of
  // the card to start with.
  startCarousel('', 'landing_savings_row', front);
  void showUnreadCount();
}

/** Writes new balances on the cards. The selected card stays selected, and a visible balance stays visible. */
function paintNewBalances(): void {
  // Group and currency together identify a card, as its balance may change.
  const nameOf = ({ Label, CurrencyCode }: AccountCard) => Label + CurrencyCode;
  const before: AccountCard[] = fernlight.data.scrdata.tbmbAccounts ?? [];
  const cards = dashboardCards();
  // With the same cards in the same order, the texts alone are rewritten, and the carousel
  // position and visible balances survive.
  if (cards.map(nameOf).join() === before.map(nameOf).join()) {
    paintCards(cards);
    return;
  }
  // The index belongs to the old cards, so it must be looked up in `before`.
  const seen = myQZRSwiper2 ? before[myQZRSwiper2.activeIndex] : undefined;
  // A first deposit replaces the offer to open one.
  const front =
    cards.find((card) => seen && nameOf(card) === nameOf(seen)) ??
    cards.find(({ Label }) => Label === seen?.Label);
  // Without a match `front` is undefined, and the default of 0 selects the first card.
  loadAccountLists(front && cards.indexOf(front));
}

function paintCards(cards: AccountCard[]): void {
  fillList('landing_sb_acct_list', cards.map(dressCard));
  for (const amount of document.querySelectorAll<HTMLElement>('.holding .amount')) {
    const { symbol, BalanceAvail } = recordOf<ShownAccountCard>(amount);
    // Gives the style sheet the length of the amount: a symbol of one character and 1,500.35 make
    // 9.
    amount.style.setProperty('--figures', String(symbol.length + BalanceAvail.length));
  }
}

const captions: Record<AccountCard['Label'], string> = {
  'Current/Savings Accounts': 'Total Account Balance',
  'Fixed Deposits': 'Total Deposit Amount',
  Loans: 'Total Outstanding Balance',
  'Recurring Deposits': 'Total Deposit Amount',
};

export type ShownAccountCard = ReturnType<typeof dressCard>;

function dressCard(card: AccountCard) {
  const { Label: label, CurrencyCode: currency } = card;
  // Offers return early, because they have neither a currency symbol nor a balance.
  if (!currency) {
    const action = label === 'Fixed Deposits' ? 'Open a fixed deposit' : 'Open a recurring deposit';
    return { ...card, look: 'none', caption: 'You do not have any deposit account.', action, symbol: '' };
  }
  const look = label === 'Current/Savings Accounts' ? 'everyday' : '';
  return {
    ...card,
    look,
    caption: captions[label],
    action: 'View details',
    symbol: currencySymbol(currency),
  };
}

export const viewAmountBalance = (button: Element): void => setBalanceShown(button, true);
export const hideAmount = (button: Element): void => setBalanceShown(button, false);

/** The tapped button disappears, so the focus moves. */
function setBalanceShown(button: Element, isShown: boolean): void {
  // The buttons and the amount must share this parent, whose class decides what is visible.
  const balance = button.parentElement!;
  balance.classList.toggle('holding-shown', isShown);
  // Follows the toggle, because an element that is still hidden can't take the focus.
  balance.querySelector<HTMLElement>(isShown ? '.amount' : 'button')!.focus();
}

export function launchmyaccounts(tapped: Element): void {
  const { Label: group, CurrencyCode: currency } = recordOf<ShownAccountCard>(tapped);
  // An offer card has no currency, so its group opens with INR.
  void openAccountGroup(group, currency || 'INR');
}

export function accountsMenu(): void {
  reportTap('accounts');
  launchAccounts();
}
