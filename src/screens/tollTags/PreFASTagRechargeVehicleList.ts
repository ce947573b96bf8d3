export * from './vehicleList.ts';
export { getVehicleList as load_PreFASTagRechargeVehicleList } from './vehicleList.ts';
