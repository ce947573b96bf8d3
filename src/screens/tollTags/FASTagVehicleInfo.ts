export * from './vehicleInfo.ts';
export { getVehicleDetails as load_FASTagVehicleInfo } from './vehicleInfo.ts';
