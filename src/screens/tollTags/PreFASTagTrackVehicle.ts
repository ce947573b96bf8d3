export * from './trackVehicle';
export { showTracking as PreFASTagTrackVehicle_Shown } from './trackVehicle';
