/*
 * Shows the page with the details of one vehicle.
 */
import { VehicleInfoPage } from './VehicleInfoPage';

export default <VehicleInfoPage />;
