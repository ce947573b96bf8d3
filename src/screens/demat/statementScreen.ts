import { wayBack } from '../../kit/views/wayBack.ts';
import { showDematStatement } from './shared/statements.ts';

/** The script of a page about the selected demat account. */
export const statementScreen = (page: 'holdings' | 'account' | 'transactions') => ({
  load(): void {
    void showDematStatement(page);
  },
  backPressed: wayBack({ screen: 'DematMenu' }),
});
