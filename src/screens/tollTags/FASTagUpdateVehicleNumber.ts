export * from './vehicleNumber';
export { showVehicleNumbers as FASTagUpdateVehicleNumber_Shown } from './vehicleNumber';
