import { AccountDetails } from './AccountDetails';

export default <AccountDetails title="Recurring deposit" />;
