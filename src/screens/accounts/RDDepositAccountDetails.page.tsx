/*
 * Lays out the recurring deposit page; the shared `AccountDetails` supplies its content.
 */
import { AccountDetails } from './AccountDetails.tsx';

export default <AccountDetails title="Recurring deposit" />;
