import { DetailsPage } from './shared/DetailsPage';

export default <DetailsPage title="Auto pay billers" />;
