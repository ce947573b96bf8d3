/*
 * Shows the new vehicle page for customers who have logged in.
 */
import { NewVehiclePage } from './NewVehiclePage';

export default <NewVehiclePage />;
