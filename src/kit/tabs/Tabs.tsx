import { type Operation, useActions } from '../page/actions.tsx';
import { moveAlongTabs, tapTab } from './tabs.ts';

interface Props {
  /** What the tabs divide, for a customer who can't see them. */
  label: string;
  /** Each tab with the id of the element that it shows. */
  tabs: { id: string; label: string; panel: string }[];
  /** Id of the selected tab; the first one unless given. The page hides the panels of the others. */
  selected?: string;
  /** Operation that runs when the customer selects another tab. */
  run?: Operation;
  /** The screen begins with the selected tab: on the way back, that is the one that the customer left. */
  resumes?: boolean;
}

export function Tabs({ label, tabs, selected = tabs[0].id, run, resumes }: Props) {
  const actions = useActions({ run: tapTab, on: { keydown: moveAlongTabs, change: run } });
  return (
    <div class="tabs" role="tablist" aria-label={label}>
      {tabs.map(({ id, label, panel }) => (
        <button
          key={id}
          type="button"
          id={id}
          class="tab"
          role="tab"
          aria-controls={panel}
          aria-selected={id === selected}
          tabindex={id === selected ? 0 : -1}
          data-resumes={resumes}
          {...actions}
        >
          {label}
        </button>
      ))}
    </div>
  );
}
