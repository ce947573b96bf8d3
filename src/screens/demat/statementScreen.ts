import { wayBack } from '../../kit/views/wayBack.ts';
import { showStatement } from './shared/statements.ts';

/** The script of a page about the selected demat account. */
export const statementScreen = (page: 'holdings' | 'account' | 'transactions') => ({
  load(): void {
    void showStatement(page);
  },
  backPressed: wayBack({ screen: 'DematMenu' }),
});
