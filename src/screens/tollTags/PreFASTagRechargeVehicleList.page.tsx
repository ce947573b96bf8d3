import { TagVehicleList } from './TagVehicleList';

export default <TagVehicleList home={false} />;
