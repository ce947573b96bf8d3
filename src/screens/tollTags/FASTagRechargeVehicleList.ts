export * from './vehicleList';
export { showVehicleList as FASTagRechargeVehicleList_Shown } from './vehicleList';
