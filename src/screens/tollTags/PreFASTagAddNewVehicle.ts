/*
 * Runs the new vehicle screen before login, with a place search for finding a branch.
 */
import { placeSearch } from '../../kit/placeSearch/placeSearch.ts';

export * from './newVehicle.ts';
export {
  chooseFrontView as load_PreFASTagAddNewVehicle,
  openNewVehicleForm as PreFASTagAddNewVehicle_Shown,
} from './newVehicle.ts';
export const { FetchCITY, FetchBRANCH, FetchADDRESSbyPIN } = placeSearch();
