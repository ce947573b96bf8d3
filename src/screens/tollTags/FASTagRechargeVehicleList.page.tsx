/*
 * Shows the list of vehicles from which a recharge starts.
 */
import { TagVehicleList } from './TagVehicleList';

export default <TagVehicleList />;
