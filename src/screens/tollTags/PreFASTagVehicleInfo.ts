export * from './vehicleInfo.ts';
export { getVehicleDetails as load_PreFASTagVehicleInfo } from './vehicleInfo.ts';
