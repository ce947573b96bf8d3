export * from './vehicleNumber';
export { showVehicleNumbers as PreFASTagUpdateVehicleNumber_Shown } from './vehicleNumber';
