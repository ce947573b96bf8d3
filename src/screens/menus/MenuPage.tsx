import type { ComponentChildren, JSX } from 'preact';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { type Menu, type MenuId, type MenuItem, menus } from './shared/menus.ts';

interface Props {
  id: MenuId;
  /** What some of its services need before their screen opens. */
  children?: ComponentChildren;
}

/** The page of a menu: its services as rows, under headings where there are many. */
export function MenuPage({ id, children }: Props): JSX.Element {
  const { title, items, open = 'openItem' }: Menu = menus[id];
  const rows = (group: MenuItem[]) =>
    group.map(({ label, icon, detail }) => (
      <ListRow key={label} icon={icon} title={withBreaks(label)} detail={detail} run={open} />
    ));
  return (
    <Screen title={title} menu>
      {Object.entries(items).map(([heading, group]) =>
        heading ? (
          <Section key={heading} title={heading}>
            {rows(group)}
          </Section>
        ) : (
          rows(group)
        ),
      )}
      {children}
    </Screen>
  );
}

/** In large letters "Generate/cancel/view" goes on behind a slash, not in the middle of a word. */
const withBreaks = (label: string) => label.split(/(?<=\/)/).flatMap((part) => [part, <wbr key={part} />]);
