/*
 * Shows the page for updating a tag's vehicle number.
 */
import { VehicleNumberPage } from './VehicleNumberPage';

export default <VehicleNumberPage />;
