/*
 * Shows the billers on autopay with their details.
 */
import { DetailsPage } from './shared/DetailsPage.tsx';

export default <DetailsPage title="Billers on auto pay" automatic />;
