import { Button } from '../button/Button.tsx';
import { Field } from '../field/Field.tsx';
import { Sheet } from '../sheet/Sheet.tsx';
import { newFavouriteSet, submitNewFavSet } from './favourites.ts';

/** Saves the payment on show, if `offerFavourite` offers that. */
export function FavouriteButton() {
  return (
    <Button id="SetFav_col" look="quiet" icon="favourite" run={newFavouriteSet}>
      Add to favourites
    </Button>
  );
}

/** Where the customer names a favourite. Every page that offers to save one has it. */
export function FavouriteName() {
  return (
    <Sheet
      id="set_fav_div_main_div"
      title="Add to favourites"
      footer={<Button run={submitNewFavSet}>Save</Button>}
    >
      <Field id="fav_nickname" label="Nickname" autofocus />
    </Sheet>
  );
}
