export * from './vehicleInfo.ts';
export { showVehicleInfo as FASTagVehicleInfo_Shown } from './vehicleInfo.ts';
