export * from './trackVehicle.ts';
export { showTracking as FASTagTrackVehicle_Shown } from './trackVehicle.ts';
