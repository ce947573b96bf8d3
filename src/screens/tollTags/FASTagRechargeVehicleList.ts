export * from './vehicleList.ts';
export { showVehicleList as FASTagRechargeVehicleList_Shown } from './vehicleList.ts';
