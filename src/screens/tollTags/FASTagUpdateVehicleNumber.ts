export * from './vehicleNumber.ts';
export { showVehicleNumbers as FASTagUpdateVehicleNumber_Shown } from './vehicleNumber.ts';
