/*
 * Offers the menu as a module; `clickasba` is looked up on opening.
 */
import { fernlight } from '../../runtime/namespace.ts';
import { offerModules } from '../../shell/availability/modules.ts';

offerModules({ EasbaMenu: { event: ['easba', 'easba_click'], open: () => fernlight.app.clickasba() } });
