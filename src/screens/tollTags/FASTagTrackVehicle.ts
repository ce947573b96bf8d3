export * from './trackVehicle';
export { showTracking as FASTagTrackVehicle_Shown } from './trackVehicle';
