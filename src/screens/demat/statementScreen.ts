import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { showStatement } from './shared/statements.ts';

/** The script of a page about the demat account that the customer has chosen. */
export const statementScreen = (page: 'holdings' | 'account' | 'transactions') => ({
  load(): void {
    fernlight.app.initSwipeMenu();
    void showStatement(page);
  },
  shown: (): void => fernlight.app.appUtilitiesInit(),
  backPressed: wayBack({ screen: 'DematMenu' }),
});
