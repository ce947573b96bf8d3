/*
 * Shows the shared vehicle list in its variant before login.
 */
import { TagVehicleList } from './TagVehicleList.tsx';

export default <TagVehicleList beforeLogin />;
