/*
 * Lays out the login screen: a carousel of this phone's users, the PIN entry, and what can be
 * reached without a PIN. Login.ts paints the cards and follows the carousel, and the selected card
 * decides whose PIN is checked. The sixth digit starts the login through SingleKeypad, so there is
 * no login button. The sheets for voice, promotions and forgotten PINs are part of the page too
 * and open over it.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Carousel } from '../../kit/carousel/Carousel.tsx';
import { useBinding } from '../../kit/form/binding.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { PromotionRow } from '../../kit/promotions/PromotionRow.tsx';
import { PromotionSlides } from '../../kit/promotions/PromotionSlides.tsx';
import { VoiceSheet } from '../../kit/voice/VoiceSheet.tsx';
import { ForgottenPin } from './ForgottenPin.tsx';
import { SingleKeypad, type UserCard } from './Login.ts';
import { ServicesBeforeLogin } from './ServicesBeforeLogin.tsx';
import { openAccount, openContacts, openPrivacyPolicy } from './shared/footerLinks.ts';
import { offerNewPins } from './shared/forgottenPin.ts';
import { PromotionDetails } from './shared/promotions.ts';
import { addUser, askToRemove } from './shared/removal.ts';
import { WithoutPin } from './WithoutPin.tsx';

/**
 * A UserCard is the stored user plus what paintUserCards derives, such as initial and maskedId.
 */
const user = fieldsOf<UserCard>();

/**
 * The alt text is empty because the nickname stands right beside the picture.
 */
function Picture() {
  return <img class="user-picture" alt="" {...useBinding({ field: user.usrImg }, { dtyp: 'STRING' })} />;
}

/**
 * Sits inside the card's template, so each card has its own button, and askToRemove has to find
 * out which user is meant.
 */
function RemoveUser() {
  return (
    <button type="button" class="user-remove" {...useActions({ run: askToRemove })}>
      <Icon name="close" label="Remove this user" />
    </button>
  );
}

/**
 * The ids belong together: paintUserCards first fills userLogin_list, then starts the carousel
 * userLogin at the right card. The initial is the first character of the nickname in capitals:
 * asha gives A, and an empty nickname gives an empty initial.
 */
const users = (
  <Carousel id="userLogin" label="Users of this phone" names={[user.nickName, user.maskedId]} few>
    <List id="userLogin_list" node="User" iface="PaintLoginUser">
      <div class="user-card">
        <span class="user-face">
          <Text field={user.initial} />
          <Picture />
        </span>
        <h2>
          <Text field={user.nickName} />
        </h2>
        <p>
          <Text field={user.maskedId} />
        </p>
        <RemoveUser />
      </div>
    </List>
  </Carousel>
);

/**
 * These links need no login, so they stand in the footer whatever card is selected.
 */
const links = (
  <div class="login-links">
    <Button look="quiet" run={openAccount}>
      Open an account
    </Button>
    <Button look="quiet" run={openContacts}>
      Contact us
    </Button>
    <Button look="quiet" run={openPrivacyPolicy}>
      Privacy policy
    </Button>
  </div>
);

/**
 * The count of six and the complete handler go together: SingleKeypad reads the whole entry and
 * checks the phone again before it logs in. WithoutPin stays in the page for all users, but its
 * block is hidden while a card other than the first is selected.
 */
export default (
  <Screen
    title="Mavro"
    look="brand"
    back={false}
    home={false}
    tools={<HeaderButton run={addUser} icon="addPayee" label="Add another user" />}
    footer={links}
  >
    {users}
    <PinBoxes id="loginPin" prefix="loginPin_" count={6} label="Login PIN" complete={SingleKeypad} />
    <Button look="quiet" run={offerNewPins}>
      Forgot PIN?
    </Button>
    <div class="login-reach">
      <WithoutPin />
      <ServicesBeforeLogin />
      <PromotionRow run={PromotionDetails} />
    </div>
    <VoiceSheet />
    <PromotionSlides />
    <ForgottenPin />
  </Screen>
);
