/*
 * Shows the page on which customers track a vehicle.
 */
import { TrackVehiclePage } from './TrackVehiclePage';

export default <TrackVehiclePage />;
