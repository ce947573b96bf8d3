export { openScreen } from '../../shell/screens.ts';

import { wayBack } from '../../kit/views/wayBack.ts';

export const backPressed = wayBack();
