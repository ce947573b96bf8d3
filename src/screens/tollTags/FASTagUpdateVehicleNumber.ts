export * from './vehicleNumber.ts';
export { showVehicleNumbers as load_FASTagUpdateVehicleNumber } from './vehicleNumber.ts';
