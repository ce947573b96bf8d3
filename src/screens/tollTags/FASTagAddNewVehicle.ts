export * from './newVehicle.ts';
export {
  chooseFrontView as load_FASTagAddNewVehicle,
  openNewVehicleForm as FASTagAddNewVehicle_Shown,
} from './newVehicle.ts';
