export { openScreen as onClickTxnMenu } from '../../shell/navigation/screens.ts';

import { wayBack } from '../../kit/views/wayBack.ts';

/**
 * Back leads to Services, whichever screen came before this one.
 */
export const backPressed = wayBack({ screen: 'Services' });
