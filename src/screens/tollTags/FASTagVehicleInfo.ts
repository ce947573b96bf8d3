export * from './vehicleInfo.ts';
export { getVehicleDetails as FASTagVehicleInfo_Shown } from './vehicleInfo.ts';
