/*
 * Shows the shared vehicle number page in its variant before login.
 */
import { VehicleNumberPage } from './VehicleNumberPage.tsx';

export default <VehicleNumberPage beforeLogin />;
