export * from './vehicleInfo.ts';
export { showVehicleInfo as PreFASTagVehicleInfo_Shown } from './vehicleInfo.ts';
