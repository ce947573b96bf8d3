export * from './trackVehicle.ts';
export { showTracking as load_FASTagTrackVehicle } from './trackVehicle.ts';
