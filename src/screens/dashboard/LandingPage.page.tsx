import { Button } from '../../kit/button/Button.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PromotionRow } from '../../kit/promotions/PromotionRow.tsx';
import { RatingSheet } from '../../kit/rating/RatingSheet.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { ReKycBanner } from '../kyc/ReKycBanner.tsx';
import { EmailRegnOtpval } from '../kyc/shared/emailReminder.ts';
import { AccountCards } from './AccountCards.tsx';
import { AlertOpen } from './LandingPage.ts';
import { Categories, Deck, PayTiles, QuickActions } from './MenuGrids.tsx';
import { MenuSheet } from './MenuSheet.tsx';
import { SearchBar, SearchPanel } from './Search.tsx';
import { launchers } from './shared/launchers.ts';

export default (
  <Screen title={<CustomerName />} menu back={false} home={false} tools={<Bells />} footer={<Deck />}>
    <ReKycBanner />
    <AccountCards />
    <SearchBar />
    <QuickActions />
    <PromotionRow node="PromoLanding" field="imageUrl" />
    <Categories />
    <Section title="More">
      <ListRow icon="send" title="IMPS and MMID" run={launchers.launchIMPS} />
      <ListRow
        icon="serviceRequest"
        title="Requests"
        detail="Apply for a product, or claim money back"
        run={launchers.launchRequests}
      />
      <ListRow icon="reward" title="Rewards" run={launchers.launchRewards} />
      <ListRow icon="edit" title="Personalize" run={launchers.launchPersonalize} />
      <ListRow icon="settings" title="Settings" run={launchers.launchSettings} />
    </Section>
    <MenuSheet />
    <PayPanel />
    <SearchPanel />
    <RatingSheet />
    <OtpSheet title="Verify your e-mail address" verify={EmailRegnOtpval}>
      <Button look="quiet" run={launchers.clickofModifyemail}>
        Change the address
      </Button>
    </OtpSheet>
    <Sheet id="alert_main_div_main_div" title="From your bank">
      <p id="alert_message" />
    </Sheet>
  </Screen>
);

/** Opens the customer's profile. */
function CustomerName() {
  return (
    <span class="landing-customer">
      <img id="landing_userImage" class="dispnone" alt="" />
      <button type="button" id="landing_welcometxt" {...useActions({ run: launchers.navtoProfile })} />
    </span>
  );
}

function Bells() {
  return (
    <>
      <button
        type="button"
        id="alert_bell"
        class="header-button dispnone"
        {...useActions({ run: AlertOpen })}
      >
        <Icon name="message" label="A message from your bank" />
      </button>
      <button type="button" class="header-button bell" {...useActions({ run: launchers.notiClick })}>
        <Icon name="alert" label="Notifications" />
        <span id="notification_count" class="bell-count dispnone" />
      </button>
    </>
  );
}

function PayPanel() {
  return (
    <Sheet id="PayModal_main_div" title="Pay">
      <PayTiles />
      <ListRow
        icon="favourite"
        title="Favourites"
        detail="Your saved payments"
        run={launchers.launchFavorites}
      />
      <ListRow
        icon="payee"
        title="Payees"
        detail="People and companies you pay"
        run={launchers.launchBeneficiary}
      />
      <ListRow
        icon="recharge"
        title="Recharges"
        detail="Mobile phones and DTH"
        run={launchers.launchRecharge}
      />
    </Sheet>
  );
}
