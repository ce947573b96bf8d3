export * from './vehicleList.ts';
export { getVehicleList as FASTagRechargeVehicleList_Shown } from './vehicleList.ts';
