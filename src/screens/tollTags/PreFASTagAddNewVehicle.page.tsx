/*
 * Shows the new vehicle page for customers who haven't logged in.
 */
import { NewVehiclePage } from './NewVehiclePage.tsx';

export default <NewVehiclePage beforeLogin />;
