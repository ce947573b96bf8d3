export * from './vehicleInfo';
export { showVehicleInfo as PreFASTagVehicleInfo_Shown } from './vehicleInfo';
