import type { Biller, BillerRow, Parameter, ParameterValue } from '../../../bank/billerRecords.ts';
import { showNetworkMark } from '../../../kit/billers/networkMark.ts';
import {
  type FilledParameter,
  fitsParameter,
  isDateParameter,
  isListParameter,
  suitField,
} from '../../../kit/billers/parameters.ts';
import { fillField, fillSelect } from '../../../kit/field/values.ts';
import { pick } from '../../../kit/picker/picker.ts';
import { checkField, showFault } from '../../../kit/rules/rules.ts';
import { fernlight, guiutils, publish } from '../../../runtime/namespace.ts';
import { setText, typedIn } from '../../../runtime/page/text.ts';
import { hide, show, showIf } from '../../../runtime/page/visibility.ts';
import {
  billersOf,
  fetchBiller,
  fetchBillers,
  fetchCategories,
  isPaged,
} from '../../../shell/billers/master.ts';
import { chosenRecord, setChosen } from '../../../shell/chosenRecord.ts';
import { birthLimits } from '../../../shell/formats/births.ts';
import { isSafeAddress } from '../../../shell/links/addresses.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import { tell } from '../../../shell/question.ts';
import { ids, listField, typedFields } from './billerFieldIds.ts';
import { categoryIcon } from './categoryIcons.ts';

export interface BillerRules {
  /** Why the customer can't choose a biller here; undefined if they can. */
  refuse?(biller: Biller): string | undefined;
  /** Runs when a biller is chosen, and without one when the form no longer has one. */
  changed?(biller?: Biller): void;
  /** Categories and their billers, if they are at hand. By default, the bank is asked for them. */
  from?: {
    /** Returns undefined after telling the customer why there are none. */
    categories(): string[] | Promise<string[] | undefined>;
    billers(category: string): Biller[];
    /** What the customer reads about a category without any. */
    none: string;
  };
  /**
   * All billers, for a customer who hasn't chosen a category. By default, they must choose one. Returns undefined after
   * telling them why there are none.
   */
  all?: () => Promise<Biller[] | undefined>;
  /** How many of the optional parameters are checked, from the first on; by default, all of them. */
  checked?: number;
}

export interface BillerForm {
  /** Shows a biller, with the known values for its parameters. Returns false after telling the customer why it can't. */
  fill(biller: Biller, values?: ParameterValue[]): Promise<boolean>;
  /** The biller with its parameters; undefined after telling the customer what is wrong. */
  read(): { biller: Biller; parameters: FilledParameter[] } | undefined;
}

/** The form that the controls of the page belong to. */
const current = ofPage<{ chooseCategory(): void; choose(): void }>();

/** What a `BillerFields` does. */
export function billerForm({
  refuse,
  changed,
  from,
  all,
  checked = Number.POSITIVE_INFINITY,
}: BillerRules = {}): BillerForm {
  /** The fields for the biller's parameters, in the biller's order. */
  let fields: { parameter: Parameter; id: ElementId }[] = [];
  /** The customer has chosen the category. Otherwise it is the biller's. */
  let hasCategory = false;

  async function chooseCategory(): Promise<void> {
    if (!from && gAllBillerCategory.length === 0 && !(await fetchCategories())) return;
    const names = from ? await from.categories() : gAllBillerCategory;
    if (!names) return;
    const category = await pick({
      title: 'Select Category',
      from: [...names].sort((one, other) => one.localeCompare(other)),
      show: (name) => ({ title: name, icon: categoryIcon(name) }),
      search: 'Search Category',
    });
    if (!category) return;
    hasCategory = true;
    empty();
    fillField(ids.category, category);
    if (from) await choose();
    else if (!isPaged(category)) await fetchBillers(category);
    // A customer who has found none there chooses another category.
    if (from?.billers(category).length === 0) await chooseCategory();
  }

  async function choose(): Promise<void> {
    const category = all && !hasCategory ? '' : typedIn(ids.category);
    if (!category && !all) {
      await tell('PLQ-INFORMATION', 'Please Select Biller category');
      return;
    }
    // A customer who can't use one biller chooses another.
    for (;;) {
      const row = await (category ? pickFrom(category) : pickFromAll());
      if (!row) return;
      const biller = 'billerid' in row ? row : await fetchBiller(row.BILLERID, category);
      if (biller && (await fill(biller))) return;
    }
  }

  async function pickFromAll(): Promise<Biller | undefined> {
    const billers = await all!();
    return (
      billers &&
      pick({
        title: 'Choose Billers',
        from: billers,
        show: ({ biller_legal_name, biller_name, biller_category }) => ({
          title: biller_legal_name || biller_name,
          icon: categoryIcon(biller_category),
        }),
        search: 'Search Biller',
      })
    );
  }

  async function pickFrom(category: string): Promise<Biller | BillerRow | undefined> {
    const texts = { title: 'Select Biller', search: 'Search Biller' };
    const icon = categoryIcon(category);
    if (from) {
      const found = from.billers(category);
      if (found.length === 0) {
        await tell('PLQ-INFO-001', from.none);
        return undefined;
      }
      return pick({ ...texts, from: found, show: ({ biller_name: title }) => ({ title, icon }) });
    }
    const show = ({ BILLERNAME: title, BILLERIMG: picture }: BillerRow) => ({ title, icon, picture });
    if (isPaged(category)) {
      const turn = (search: string, page: number) => fetchBillers(category, { search, page });
      const searchHint = 'Please enter the biller name atleast 3 characters';
      return pick({ ...texts, from: { turn }, show, searchFrom: 3, searchHint });
    }
    if (billersOf(category).length === 0 && !(await fetchBillers(category))) return undefined;
    return pick({ ...texts, from: billersOf(category), show });
  }

  async function fill(biller: Biller, values: ParameterValue[] = []): Promise<boolean> {
    const refusal =
      refuse?.(biller) ??
      (asksTooMuch(biller) &&
        "This biller needs details that can't be entered here. Please pay it directly.");
    if (refusal) {
      await tell('PLQ-ERROR-001', refusal);
      return false;
    }
    empty();
    keep(biller);
    if (biller.biller_category || !hasCategory) fillField(ids.category, biller.biller_category);
    fillField(ids.biller, biller.biller_name);
    const free = [...typedFields];
    fields = (biller.authenticators ?? []).map((parameter) => ({
      parameter,
      id: isListParameter(parameter) ? listField : free.shift()!,
    }));
    for (const { parameter, id } of fields) {
      const known = values.find(({ parameter_name }) => parameter_name === parameter.parameter_name);
      showField(id, parameter, known?.value ?? '');
    }
    showNetworkMark(biller);
    showSample(biller.biller_bill_copy);
    changed?.(biller);
    return true;
  }

  function empty(): void {
    keep(undefined);
    fields = [];
    fillField(ids.biller);
    hide(...typedFields, listField);
    showSample();
    showNetworkMark();
    changed?.();
  }

  function read(): ReturnType<BillerForm['read']> {
    const biller = chosenRecord<Biller>(ids.biller);
    showFault(ids.biller, !biller && 'Please Select Biller');
    if (!biller) return undefined;
    const isTested = ({ parameter, id }: (typeof fields)[number], index: number) => {
      // A value from a list can't be wrong, so it counts as the last.
      const place = id === listField ? typedFields.length : index;
      return parameter.optional === 'N' || (typedIn(id) !== '' && place < checked);
    };
    const areRight = fields.map((field, index) => {
      const { parameter, id } = field;
      return checkField(id, [
        (value) => !isTested(field, index) || fitsParameter(parameter, value),
        all && !hasCategory
          ? `Please enter valid ${parameter.parameter_name}`
          : parameter.error_message || 'Please Enter the Correct Value',
      ]);
    });
    if (!areRight.every(Boolean)) return undefined;
    if (!fields.some(isTested)) {
      void tell('PLQ-INFORMATION', 'Please Enter any of the values to proceed');
      return undefined;
    }
    const parameters = fields.map(({ parameter, id }) => ({ parameter, value: typedIn(id) }));
    return { biller: { ...biller, biller_category: typedIn(ids.category) }, parameters };
  }

  current.value = { chooseCategory, choose };
  return { fill, read };
}

/** Whether a biller has more parameters than the form has room for. */
function asksTooMuch({ authenticators = [] }: Biller): boolean {
  const lists = authenticators.filter(isListParameter).length;
  return lists > 1 || authenticators.length - lists > typedFields.length;
}

function keep(biller: Biller | undefined): void {
  setChosen(document.getElementById(ids.biller)!, biller);
}

function showField(id: ElementId, parameter: Parameter, value: string): void {
  const field = document.getElementById(id) as HTMLInputElement;
  const { parameter_name, optional, list_of_values = [] } = parameter;
  setText(`${id}_lbl`, optional === 'N' ? parameter_name : `${parameter_name} (optional)`);
  // In the order in which the biller asks.
  document.getElementById(ids.parameters)!.append(field.closest('.field')!);
  if (isListParameter(parameter)) {
    fillSelect(
      id,
      list_of_values.map(({ name, value }) => ({ val: value, desc: name })),
    );
    // Only the customer knows where they live, unless there is just one place.
    const [only, ...others] = list_of_values;
    fillField(id, value || (others.length === 0 ? only?.value : ''));
  } else {
    suitField(field, parameter);
    for (const name of ['data-run', 'data-on-keydown']) field.removeAttribute(name);
    const limits = parameter_name === 'Date of Birth' ? birthLimits() : {};
    if (isDateParameter(parameter)) guiutils.initCalendar('', id, limits);
    fillField(id, value);
  }
  show(id);
}

/** Offers the picture of a sample bill once it has arrived. A late one for an earlier biller is dropped. */
function showSample(address?: string): void {
  hide(ids.sample);
  const picture = document.getElementById(ids.samplePicture) as HTMLImageElement;
  picture.onload = () => showIf(true, ids.sample);
  picture.removeAttribute('src');
  if (isSafeAddress(address)) picture.src = address!;
}

export const openBillerCategories = (): void => current.value?.chooseCategory();
export const openBillers = (): void => current.value?.choose();

publish(fernlight.app, { openBillerCategories, openBillers });
