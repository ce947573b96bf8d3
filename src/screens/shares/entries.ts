import { fernlight } from '../../runtime/namespace.ts';
import { offerModules } from '../../shell/availability.ts';

offerModules({ EasbaMenu: { event: ['easba', 'easba_click'], open: () => fernlight.app.clickasba() } });
