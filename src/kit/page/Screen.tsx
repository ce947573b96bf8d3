import type { ComponentChildren, JSX } from 'preact';
import { Icon } from '../icon/Icon';
import { useActions } from './actions';
import { usePage } from './context';

interface Props {
  title: string;
  /** Layout id; all screens but a few have the same. */
  layout?: 'Phone' | 'phone' | 'NewLayout';
  /** Scripts of widgets that this screen alone loads, by their path under `scripts`. */
  scripts?: string[];
  /** False on a screen that has nothing to go back to. */
  back?: boolean;
  /** False before login. */
  home?: boolean;
  footer?: ComponentChildren;
  children: ComponentChildren;
}

/** The frame of every page: header with back and home, body, footer. */
export function Screen({
  title,
  layout,
  scripts,
  back = true,
  home = true,
  footer,
  children,
}: Props): JSX.Element {
  const page = usePage();
  if (layout) page.layout = layout;
  if (scripts) page.scripts.push(...scripts);
  return (
    <div id={`scr_${page.screen}_main`} class="rolepage" vylcontrolid="">
      <header id="header" class="header">
        {back && <HeaderButton run="goBack" icon="back" label="Back" />}
        <h1 id="header_title">{title}</h1>
        {home && <HeaderButton run="goHome" icon="home" label="Home" />}
      </header>
      <main id="page-body" class="page-body">
        {children}
      </main>
      {footer && (
        <footer id="footer" class="footer">
          {footer}
        </footer>
      )}
    </div>
  );
}

function HeaderButton({
  run,
  icon,
  label,
}: {
  run: string;
  icon: 'back' | 'home';
  label: string;
}): JSX.Element {
  return (
    <button type="button" class="header-button" {...useActions({ run })}>
      <Icon name={icon} label={label} />
    </button>
  );
}
