export * from './vehicleList.ts';
export { getVehicleList as load_FASTagRechargeVehicleList } from './vehicleList.ts';
