import { Button } from '../../kit/button/Button.tsx';
import { RechargePage } from './shared/RechargePage.tsx';

export default (
  <RechargePage>
    <Button id="SetFav_col" look="quiet" icon="favourite" run="newFavouriteSet">
      Add to favourites
    </Button>
  </RechargePage>
);
