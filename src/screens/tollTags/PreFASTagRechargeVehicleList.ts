export * from './vehicleList';
export { showVehicleList as PreFASTagRechargeVehicleList_Shown } from './vehicleList';
