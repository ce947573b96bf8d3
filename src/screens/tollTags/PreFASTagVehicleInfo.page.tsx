/*
 * Shows the shared vehicle information page in its variant before login.
 */
import { VehicleInfoPage } from './VehicleInfoPage.tsx';

export default <VehicleInfoPage beforeLogin />;
