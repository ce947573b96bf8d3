import { loader } from '../../runtime/namespace.ts';
import { update } from '../../runtime/update.ts';
import { belongsTo } from '../../shell/session/owners.ts';

/** Empty the drafts of the last screen. Its script stays in memory when it is left; the customer's data must not. */
let forgetting: (() => void)[] = [];
let openedScreen = 0;

function forgetDrafts(): void {
  for (const forget of forgetting) forget();
  forgetting = [];
}
belongsTo('customer', { forget: forgetDrafts });

/** What is known of an order until it is sent. If the customer goes back, the draft forgets what came later. */
export function newDraft<Draft extends object>() {
  if (openedScreen !== loader.launchid) forgetDrafts();
  openedScreen = loader.launchid;
  const draft = {} as Draft;
  /** The draft as it was when a view opened, by the views' names. */
  const known = new Map<string, Draft>();
  const empty = (record: Draft) => {
    for (const name of Object.keys(record)) delete record[name as keyof Draft];
  };
  forgetting.push(() => {
    for (const record of [draft, ...known.values()]) empty(record);
    known.clear();
  });
  return {
    draft,
    /** Keeps what is known when a view opens, or when the order is sent. */
    remember(view: string): Draft {
      const then = { ...draft };
      known.set(view, then);
      return then;
    },
    /** Restores the draft as it was when the view opened. */
    recall(view: string): void {
      const then = known.get(view);
      empty(draft);
      update(draft, then);
    },
  };
}
