export * from './vehicleNumber.ts';
export { showVehicleNumbers as PreFASTagUpdateVehicleNumber_Shown } from './vehicleNumber.ts';
