import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';

export default (
  <Screen title="Fund Transfer">
    <Section title="Send money">
      <ListRow
        icon="transfer"
        title="Between your accounts"
        detail="Now, or as a standing instruction"
        run="common.BlockoutCheck"
        with={['TransferOwnAcc']}
      />
      <ListRow
        icon="payee"
        title="To a payee of this bank"
        detail="Now, or as a standing instruction"
        run="common.BlockoutCheck"
        with={['TransferWithin']}
      />
      <ListRow
        icon="account"
        title="To a payee of another bank"
        detail="IMPS, NEFT or RTGS"
        run="common.BlockoutCheck"
        with={['TransferOtherAcc']}
      />
      <ListRow
        icon="device"
        title="To a mobile number"
        detail="With the payee's MMID or bank"
        run="common.BlockoutCheck"
        with={['TransferImpsMmid']}
      />
      <ListRow
        icon="quickTransfer"
        title="Quick transfer"
        detail="Without adding a payee"
        run="openScreen"
        with={['QuickTransfer']}
      />
    </Section>
    <Section title="Manage">
      <ListRow icon="favourite" title="Favourites" run="openScreen" with={['Favourites']} />
      <ListRow icon="customers" title="Payees" run="openScreen" with={['ViewBeneficiary']} />
      <ListRow
        icon="standingInstruction"
        title="Standing instructions"
        run="openScreen"
        with={['StandingInstruction_Maintenence']}
      />
      <ListRow icon="history" title="Transfer history" run="openScreen" with={['TransferHistory']} />
      <ListRow icon="identity" title="MMID" run="openScreen" with={['ManageMMID']} />
    </Section>
  </Screen>
);
