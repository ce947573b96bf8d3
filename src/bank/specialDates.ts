import { codes, meant, type Reason, remarkOf, technical } from './answers.ts';
import type { ChangeService, Service } from './service.ts';

/** A date, as the bank keeps it. It has no number: its kind and its name identify it. */
export interface SavedDate {
  category: string;
  SubCategory: string;
  /** What the customer calls it. */
  SubCatDispname: string;
  /** "2024-03-07", and perhaps a time. */
  SpecialDate: string;
  /** The bank keeps none of these for a date that was saved without them. */
  Frequency?: string;
  Remarks?: string;
  Amount?: string;
}

interface Asked<Request> {
  SpecialDateReq: Request;
}

interface Answered<Response> {
  SpecialDateRes: Reason & { statusCode?: string; response?: Response };
}

const usual: Pick<Service<object, Answered<unknown>>, 'says' | 'failure'> = {
  says: ({ SpecialDateRes: answer }) => ({ verdict: meant(answer.statusCode, codes), ...remarkOf(answer) }),
  failure: { otherStatus: technical },
};

/** Whether special dates are open now: their menu with "LAUNCH", a new one with "INIT". */
export const openDates: Service<Asked<{ Type: 'LAUNCH' | 'INIT' }>, Answered<object>> = {
  name: 'SpecialDatesInitValidator',
  ...usual,
};

export const listDateKinds: Service<
  Asked<{ Type: 'SUBCAT'; CatName: string }>,
  Answered<{ data?: { SUB_CATEGORY: string }[] }>
> = { name: 'SpecialDatesInitValidator', ...usual };

const dates = { name: 'SpecialDatesWrapper', callId: '', ...usual };

export const listDates: Service<
  Asked<{ serviceInterfaceName: 'View_Special_Date' }>,
  Answered<{ data?: SavedDate[] }>
> = dates;

interface Kind {
  category: string;
  subcategory: string;
}

/** A change to a date, identified by its kind and its name. */
export type DateChange =
  | (Kind & {
      subcatDispname: string;
      SpecialDate: string;
      Remarks: string;
      Frequency: string;
      Amount: string;
      serviceInterfaceName: 'Add_Special_Date' | 'Edit_Special_Date';
    })
  | (Kind & { sub_cat_disp_name: string; serviceInterfaceName: 'Delete_Special_Date' });

/** The change has its own code, which counts before the code of the whole answer. */
export const changeDate: ChangeService<Asked<DateChange>, Answered<Reason>> = {
  ...dates,
  changes: [],
  says({ SpecialDateRes: answer }) {
    const { response } = answer;
    if (response?.ErrorCode === '00') return { verdict: 'success' };
    const remark = remarkOf(answer);
    return { verdict: 'failure', ...(remark.reason ? remark : remarkOf(response)) };
  },
};
