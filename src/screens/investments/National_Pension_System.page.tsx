/*
 * Offers registration and contribution on the pension partner's pages, with a notice between the
 * tap and the browser. Both rows run the same handler, and the name they pass selects the address.
 * The one sheet serves both, and its button leaves for whichever address was selected last.
 */
import { Button } from '../../kit/button/Button.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { listClickprotean, redirectNPSurl } from './National_Pension_System.ts';

/**
 * The single quotation marks are part of the text, so they appear both times the notice inserts
 * the name.
 */
const partner = "'Protean eGov Technologies Ltd (Formerly NSDL e-Governance Infrastructure Limited)'";

export default (
  <Screen title="National Pension System" menu>
    <p>Save for your retirement, and decide how your money is invested.</p>
    <ListRow
      icon="pension"
      title="Registration"
      detail="Open a pension account"
      run={listClickprotean}
      with={['registration']}
    />
    <ListRow
      icon="rupee"
      title="Subsequent Contribution"
      detail="Pay into your existing account"
      run={listClickprotean}
      with={['contribution']}
    />
    <Sheet
      id="proteanNotice"
      title="You are leaving the bank's app"
      footer={<Button run={redirectNPSurl}>Proceed</Button>}
    >
      <p>The page opens in your phone's browser, and you are logged out here.</p>
      <p>
        {partner} This link is provided only for the convenience of the customers and Tellan Orvisk Bank shall
        not be liable for any disputes with respect to the said services provided by {partner} to customer.
        Participation by customers for registration of National Pension System (NPS) is purely voluntary.
      </p>
    </Sheet>
  </Screen>
);
