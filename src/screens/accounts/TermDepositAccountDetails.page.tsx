/*
 * Lays out the fixed deposit page; the shared `AccountDetails` supplies its content.
 */
import { AccountDetails } from './AccountDetails';

export default <AccountDetails title="Fixed deposit" />;
