/*
 * Chooses the front view first, then opens the new vehicle form.
 */
import { chooseFrontView, openNewVehicleForm } from './newVehicle.ts';

export * from './newVehicle.ts';

export function load_FASTagAddNewVehicle(): Promise<void> {
  chooseFrontView();
  return openNewVehicleForm();
}
