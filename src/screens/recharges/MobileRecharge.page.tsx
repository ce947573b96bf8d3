import { FavouriteButton } from '../../kit/favourites/FavouriteName.tsx';
import { RechargePage } from './shared/RechargePage.tsx';

export default (
  <RechargePage>
    <FavouriteButton />
  </RechargePage>
);
