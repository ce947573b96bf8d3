/*
 * Offers ways into the biller screens: a link action, the `TNEB` module and a function on
 * `fernlight.app`. Importing it is enough, since these calls run at load.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { offerModules } from '../../shell/availability/modules.ts';
import { offerActions } from '../../shell/links/actions.ts';
import { openScreen } from '../../shell/navigation/screens.ts';

export const openAddition = (): void => openScreen('AddBillerBBPS');

offerActions({ addBiller: openAddition });
offerModules({
  TNEB: {
    event: ['tneb', 'tneb_click'],
    open: () => {
      reportStep('tneb', 'tneb_click');
      openScreen('TNEBMenu');
    },
  },
});

publish(fernlight.app, { openAddition });
