export * from './vehicleNumber.ts';
export { showVehicleNumbers as load_PreFASTagUpdateVehicleNumber } from './vehicleNumber.ts';
