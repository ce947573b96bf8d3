import { StatementPage } from './StatementPage.tsx';

export default <StatementPage home={false} />;
