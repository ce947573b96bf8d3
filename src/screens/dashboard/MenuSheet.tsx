/*
 * Lays out the sheet in which a category's services are opened or rearranged. `paintMenu` fills
 * both lists and switches the sheet between its two modes, so a tap on a tile either opens the
 * service or moves it to the other list. Nothing reaches the bank before Save, and Cancel just
 * closes the sheet.
 */
import { Button } from '../../kit/button/Button.tsx';
import { List } from '../../kit/list/List.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { ServiceTiles } from './MenuGrids.tsx';
import {
  callupdateUserPreferences,
  onclickofEdit,
  ResetupdateUserPreferences,
  tapFavourite,
  tapFurther,
} from './menuEditor.ts';

const iface = 'NewUserPreference';

/** All services of a category. Here the customer selects which of them the dashboard shows. */
export function MenuSheet() {
  // The 16 tiles match `inRows(further, 16)`: 18 labels fill one row and two tiles of a second,
  // whose other 14 are hidden.
  return (
    <Sheet
      id="seeMore_main_div"
      title="Services"
      titleId="headertitle"
      footer={
        <>
          <Button look="secondary" run={ResetupdateUserPreferences}>
            Cancel
          </Button>
          <Button id="saveMenu" run={callupdateUserPreferences}>
            Save
          </Button>
        </>
      }
    >
      <Section
        id="favouriteServices"
        title="On your dashboard"
        action={{ id: 'editMenu', label: 'Edit', run: onclickofEdit }}
      >
        <output id="menuHint" />
        <List id="favouriteTiles" node="Myfavourites" iface={iface}>
          <div class="service-grid">
            <ServiceTiles count={4} run={tapFavourite} />
          </div>
        </List>
      </Section>
      <Section id="furtherServices" title="More services">
        <List id="furtherTiles" node="seeMoreDisplay" iface={iface}>
          <div class="service-grid">
            <ServiceTiles count={16} run={tapFurther} />
          </div>
        </List>
      </Section>
    </Sheet>
  );
}
