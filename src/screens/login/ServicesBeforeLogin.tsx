/*
 * Offers services that work without a login, as one row of tiles. Each tile only starts a function
 * from the shared login modules.
 */
import { Tile } from '../../kit/tiles/Tiles.tsx';
import { openwhatsapp } from './shared/promotions.ts';
import { Login, preBillPay, preFastag, preRecharge } from './shared/servicesBeforeLogin.ts';

/** A single row that scrolls sideways leaves room for the login. */
export function ServicesBeforeLogin() {
  // The label on nav tells screen readers what the row is for, since it has no visible heading.
  // Some handlers hang on the Login object and others are plain functions, but Tile runs both
  // alike.
  return (
    <nav class="login-services" aria-label="Without logging in">
      <Tile icon="scan" run={Login.preScanPay}>
        Scan & Pay
      </Tile>
      <Tile icon="contacts" run={Login.prePayToContact}>
        Contacts
      </Tile>
      <Tile icon="recharge" run={preRecharge}>
        Recharge
      </Tile>
      <Tile icon="bill" run={preBillPay}>
        Bills
      </Tile>
      <Tile icon="toll" run={preFastag}>
        FASTag
      </Tile>
      <Tile icon="location" run={Login.Locator}>
        Locator
      </Tile>
      <Tile icon="message" run={openwhatsapp}>
        WhatsApp
      </Tile>
      <Tile icon="help" run={Login.launchcontactus}>
        More
      </Tile>
    </nav>
  );
}
