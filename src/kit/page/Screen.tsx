import type { ComponentChildren } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { Icon } from '../icon/Icon.tsx';
import { SideMenu } from '../sideMenu/SideMenu.tsx';
import { toggleSideMenu } from '../sideMenu/sideMenu.ts';
import { type Actions, useActions } from './actions.tsx';
import { usePage } from './context.tsx';
import { goBack, goHome } from './page.ts';

interface Props {
  title: ComponentChildren;
  /** Layout id; all screens but a few have the same. */
  layout?: 'Phone' | 'phone' | 'NewLayout';
  /** Pages before login have the brand's background. All others are paper. */
  look?: 'paper' | 'brand';
  /** False on a screen that has nothing to go back to. */
  back?: boolean;
  /** The page serves customers who haven't logged in, and has a twin for the others. Scripts ask `isBeforeLogin()`. */
  beforeLogin?: boolean;
  /** False before login. */
  home?: boolean;
  /** A page that leads to services also has the side menu. */
  menu?: boolean;
  /** Further controls of the header, before home. */
  tools?: ComponentChildren;
  footer?: ComponentChildren;
  children: ComponentChildren;
}

/** The frame of every page: header with back and home, body, footer. */
export function Screen({
  title,
  layout,
  look = 'paper',
  back = true,
  beforeLogin = false,
  home = !beforeLogin,
  menu = false,
  tools,
  footer,
  children,
}: Props) {
  const page = usePage();
  if (layout) page.layout = layout;
  const menuButton = <HeaderButton id="MenuButton" run={toggleSideMenu} icon="menu" label="Menu" />;
  return (
    <div
      id={`scr_${page.screen}_main`}
      class={`rolepage${look === 'brand' ? ' on-brand' : ''}`}
      vylcontrolid=""
      data-before-login={beforeLogin || undefined}
    >
      <header id="header" class="header">
        {back ? <HeaderButton id="BackButton" run={goBack} icon="back" label="Back" /> : menu && menuButton}
        <h1 id="header_title" tabindex={-1}>
          {title}
        </h1>
        {tools}
        {back && menu && menuButton}
        {home && <HeaderButton id="HomeButton" run={goHome} icon="home" label="Home" />}
      </header>
      <main id="page-body" class="page-body">
        {children}
      </main>
      {footer && (
        <footer id="footer" class="footer">
          {footer}
        </footer>
      )}
      {menu && <SideMenu />}
    </div>
  );
}

interface HeaderButtonProps extends Actions {
  id?: string;
  icon: IconName;
  label: string;
  /** A tap shows and hides the content below. */
  opens?: boolean;
}

export function HeaderButton({ id, icon, label, opens, ...actions }: HeaderButtonProps) {
  return (
    <button
      type="button"
      id={id}
      class="header-button"
      aria-expanded={opens ? 'false' : undefined}
      {...useActions(actions)}
    >
      <Icon name={icon} label={label} />
    </button>
  );
}
