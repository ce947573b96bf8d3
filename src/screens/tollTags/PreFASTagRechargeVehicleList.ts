export * from './vehicleList.ts';
export { showVehicleList as PreFASTagRechargeVehicleList_Shown } from './vehicleList.ts';
