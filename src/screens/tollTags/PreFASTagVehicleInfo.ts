export * from './vehicleInfo.ts';
export { getVehicleDetails as PreFASTagVehicleInfo_Shown } from './vehicleInfo.ts';
