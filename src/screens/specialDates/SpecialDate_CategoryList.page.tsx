/*
 * Shows the tiles for choosing which kind of date to add.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { DateKinds } from './DateKinds.tsx';
import { addinitClickEventCat } from './SpecialDate_CategoryList.ts';

export default (
  <Screen title="Special dates">
    <DateKinds choose={addinitClickEventCat} />
  </Screen>
);
