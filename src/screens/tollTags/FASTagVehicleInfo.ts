export * from './vehicleInfo';
export { showVehicleInfo as FASTagVehicleInfo_Shown } from './vehicleInfo';
