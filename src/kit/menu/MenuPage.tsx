import { ListRow } from '../listRow/ListRow.tsx';
import { Screen } from '../page/Screen.tsx';
import { Section } from '../section/Section.tsx';
import type { Menu, MenuItem } from './menu.ts';

/** The page of a menu: its services as rows, under headings if there are many. */
export function MenuPage({ menu }: { menu: Menu }) {
  const { title, items, open = 'openItem' } = menu;
  const rows = (group: MenuItem[]) =>
    group.map(({ label, icon, detail }) => (
      <ListRow key={label} icon={icon} title={withBreaks(label)} detail={detail} run={open} />
    ));
  return (
    <Screen title={title} menu>
      {Object.entries(Array.isArray(items) ? { '': items } : items).map(([heading, group]) =>
        heading ? (
          <Section key={heading} title={heading}>
            {rows(group)}
          </Section>
        ) : (
          rows(group)
        ),
      )}
    </Screen>
  );
}

/** With large text, "Generate/cancel/view" breaks after a slash, not in the middle of a word. */
const withBreaks = (label: string) => label.split(/(?<=\/)/).flatMap((part) => [part, <wbr key={part} />]);
