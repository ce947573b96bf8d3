import { allowsAutopay, type Biller, type BillerRow } from '../../bank/billerRecords.ts';
import { findBiller, listAllBillers, listBillers, listCategories } from '../../bank/billers.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isBeforeLogin } from '../../runtime/server/mark.ts';
import { openHome } from '../navigation/page.ts';
import { openScreen } from '../navigation/screens.ts';
import { tell } from '../question.ts';
import { type CallOptions, callBank } from '../requests/callBank.ts';
import { belongsTo } from '../session/owners.ts';
import { billDeskHeader } from './aggregator.ts';

declare global {
  /** Every biller, by name; empty until a screen has needed the list. */
  var gBillerList: Biller[];
  /** Names of the categories: all, and those with autopay. */
  var gAllBillerCategory: string[];
  var gAutoPayBillerCategory: string[];
}

// Billers come and go, and the app may run for days.
belongsTo('customer', {
  forget: () => billers.clear(),
  globals: () => ({
    gBillerList: [],
    gAllBillerCategory: [],
    gAutoPayBillerCategory: [],
  }),
});

/** Recharges have their own screens. */
const isListed = (category?: string): category is string =>
  Boolean(category) && category !== 'DTH' && category !== 'Mobile Prepaid';

interface Page<Item> {
  items: Item[];
  /** How many pages the whole list has. */
  pages: number;
}

/** Fetches the names of the categories. Returns whether they have come. */
export async function fetchCategories(callId = 'UtilityBillPayment'): Promise<boolean> {
  globalThis.gAllBillerCategory = [];
  const request = { Type: 'FETCHCATEGORY' } as const;
  const reply = await callBank(listCategories, { BBPSInitReq: request }, { callId });
  const found = reply?.BBPSInitResp.response?.CategoryData ?? [];
  globalThis.gAllBillerCategory = found.map(({ CATEGORY }) => CATEGORY).filter(isListed);
  return reply !== undefined;
}

/** A category that is too large for one list. */
export const isPaged = (category: string): boolean => category === 'Education';

const billers = new Map<string, BillerRow[]>();

/** The billers of a category, if they were fetched. */
export const billersOf = (category: string): BillerRow[] => billers.get(category) ?? [];

/** The bank's records name a request by what the screen does next. */
const callIds = () =>
  isBeforeLogin()
    ? {
        billers: 'fernlight.app.categoryclickPreInsta',
        biller: 'fernlight.app.CategoryofBillerpreinstachange',
      }
    : {
        billers: 'fernlight.app.categoryclickInsta',
        biller: 'fernlight.app.CategoryofBillerinstachange',
      };

interface BillerSearch extends Pick<CallOptions, 'callId' | 'background'> {
  page?: number;
  search?: string;
}

/** Fetches the billers of a category. A large one comes in pages and can be searched by name. */
export async function fetchBillers(
  category: string,
  { page = 1, search = '', callId, background }: BillerSearch = {},
): Promise<Page<BillerRow> | undefined> {
  const isSearch = isPaged(category) && (search !== '' || page === 1);
  const request = {
    Type: 'FETCHBILLER' as const,
    BillerCat: category,
    ...(isPaged(category) && {
      pageNo: String(page),
      ...(search && { searchStr: search.toUpperCase() }),
      paginationType: search ? 'Search' : 'default',
    }),
  };
  const options = { callId: callId ?? (isSearch ? 'Searchstr' : callIds().billers), background };
  const reply = await callBank(listBillers, { BBPSInitReq: request }, options);
  if (!reply) return undefined;
  const { CategoryData: items = [], pageCountObj } = reply.BBPSInitResp.response ?? {};
  billers.set(category, items);
  return { items, pages: Number(pageCountObj?.totalPageSize) || 1 };
}

/**
 * Fetches all details of a biller. If the bank sends neither those nor a reason, the customer is led home, unless
 * this runs in the background.
 */
export async function fetchBiller(
  id: string,
  category: string,
  { callId = callIds().biller, background }: Pick<CallOptions, 'callId' | 'background'> = {},
): Promise<Biller | undefined> {
  const request = { Type: 'FETCHBILLEROBJ', BillerCat: category, BillerID: id } as const;
  const reply = await callBank(
    findBiller,
    { BBPSInitReq: request },
    {
      callId,
      background,
      afterFailure: (cause) => !background && cause === 'technical' && openHome(),
    },
  );
  const found = reply?.BBPSInitResp.response?.CategoryData?.[0];
  if (reply && !found && !background) await tell('QZR-LOGIN-TECH');
  return found;
}

/** Makes sure that every biller is known, with the categories. Returns false once the customer knows why not. */
export async function loadBillers(): Promise<boolean> {
  if (gBillerList.length > 0) return true;
  const CustID = Qzr.custDetails.custId || Qzr.prelogin.custId || '';
  const request = { BillDeskReqHeader: billDeskHeader({ CustID }) };
  const list = (await callBank(listAllBillers, request))?.BillDeskRes?.Response ?? [];
  // Takes a biller without a name, which `localeCompare` doesn't.
  const { compare } = new Intl.Collator();
  globalThis.gBillerList = list.sort((one, other) => compare(one.biller_name, other.biller_name));
  for (const biller of list) addCategories(biller);
  return list.length > 0;
}

function addCategories(biller: Biller): void {
  const { biller_category: category } = biller;
  if (!isListed(category)) return;
  const lists = [gAllBillerCategory, ...(allowsAutopay(biller) ? [gAutoPayBillerCategory] : [])];
  for (const list of lists) if (!list.includes(category)) list.push(category);
}

/** Fetches the categories and opens the screen that begins with them. */
async function fetchDIZBillerCategoryCommon(screenId: ScreenId): Promise<void> {
  if (await fetchCategories(screenId)) openScreen(screenId);
}

/** Fetches the billers of a category and opens the screen that begins with them. */
async function fetchDIZBiller(category: string, screenId: ScreenId): Promise<void> {
  if (await fetchBillers(category, { callId: category })) openScreen(screenId);
}

publish(fernlight.app, { fetchDIZBiller });
publish(fernlight.app.common, { fetchDIZBillerCategoryCommon });
