import { DetailsPage } from './shared/DetailsPage';

export default <DetailsPage title="Billers with autopay" />;
