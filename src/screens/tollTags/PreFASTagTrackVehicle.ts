export * from './trackVehicle.ts';
export { showTracking as PreFASTagTrackVehicle_Shown } from './trackVehicle.ts';
