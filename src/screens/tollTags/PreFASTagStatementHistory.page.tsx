import { StatementPage } from './StatementPage';

export default <StatementPage home={false} />;
