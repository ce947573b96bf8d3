import { Icon } from '../icon/Icon.tsx';
import { useActions } from '../page/actions.tsx';
import { menuEntries } from './entries.ts';
import { closeSideMenu, menuClick } from './sideMenu.ts';

export function SideMenu() {
  const open = useActions({ run: menuClick });
  const entries = Object.entries(menuEntries).map(([id, { title, icon }]) => (
    <button key={id} type="button" id={id} class="sidebar-entry" {...open}>
      <Icon name={icon} />
      {title}
    </button>
  ));
  return (
    <>
      <button
        type="button"
        class="sidebar-veil"
        aria-label="Close the menu"
        {...useActions({ run: closeSideMenu })}
      />
      <nav id="sidebar" class="sidebar" aria-label="Main menu">
        <div class="sidebar-head">
          <img id="userImage" class="dispnone" alt="" />
          <strong id="welcome_user_menu" />
          <small id="last_login_menu_sidebar" />
          <small id="last_Unsuccesfull" />
        </div>
        <div class="sidebar-entries">{entries.slice(0, -1)}</div>
        {/* The way out is always in sight. */}
        <div class="sidebar-foot">
          {entries.at(-1)}
          <small id="App_Version" />
        </div>
      </nav>
    </>
  );
}
