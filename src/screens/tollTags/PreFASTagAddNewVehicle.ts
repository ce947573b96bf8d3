import { placeSearch } from '../../kit/placeSearch/placeSearch';

export * from './newVehicle';
export {
  chooseFrontView as load_PreFASTagAddNewVehicle,
  openNewVehicleForm as PreFASTagAddNewVehicle_Shown,
} from './newVehicle';
export const { FetchCITY, FetchBRANCH, FetchADDRESSbyPIN } = placeSearch();
