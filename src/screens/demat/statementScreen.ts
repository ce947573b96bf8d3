import { wayBack } from '../../kit/views/wayBack.ts';
import { type DematPage, showDematStatement } from './shared/statements.ts';

/** The script of a page about the selected demat account. */
export const statementScreen = (page: DematPage) => ({
  load(): void {
    void showDematStatement(page);
  },
  backPressed: wayBack({ screen: 'DematMenu' }),
});
