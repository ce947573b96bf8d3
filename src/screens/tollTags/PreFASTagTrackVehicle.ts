export * from './trackVehicle.ts';
export { showTracking as load_PreFASTagTrackVehicle } from './trackVehicle.ts';
