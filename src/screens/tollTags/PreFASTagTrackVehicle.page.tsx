/*
 * Shows the shared toll plaza map in its variant before login.
 */
import { TrackVehiclePage } from './TrackVehiclePage.tsx';

export default <TrackVehiclePage beforeLogin />;
