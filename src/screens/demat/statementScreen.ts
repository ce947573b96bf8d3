import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { showStatement } from './shared/statements';

/** The script of a page about the demat account that the customer has chosen. */
export const statementScreen = (page: 'holdings' | 'account' | 'transactions') => ({
  load(): void {
    fernlight.app.initSwipeMenu();
    void showStatement(page);
  },
  shown: (): void => fernlight.app.appUtilitiesInit(),
  backPressed: wayBack({ screen: 'DematMenu' }),
});
