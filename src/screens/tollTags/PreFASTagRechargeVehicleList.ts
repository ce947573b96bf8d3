export * from './vehicleList.ts';
export { getVehicleList as PreFASTagRechargeVehicleList_Shown } from './vehicleList.ts';
