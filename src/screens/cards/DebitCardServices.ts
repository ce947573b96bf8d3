export { openScreen as onClickTxnMenu } from '../../shell/screens.ts';

import { wayBack } from '../../kit/views/wayBack.ts';

export const backPressed = wayBack({ screen: 'Services' });
