import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PromotionSlides } from '../../kit/promotions/PromotionSlides.tsx';
import { openContacts } from '../login/shared/footerLinks.ts';
import { LaunchLogin, openPrivacyPage, openTollTagsBeforeLogin } from './SignUp.ts';
import { startAccountOpening } from './shared/accountOpening.ts';

const options = (
  <div id="signup_options" class="signup-options viewhidden">
    <Button run={LaunchLogin}>Register with your customer ID</Button>
    <Button look="quiet" run={startAccountOpening}>
      Open an account
    </Button>
    <Button look="quiet" run={openTollTagsBeforeLogin}>
      FASTag
    </Button>
    <Button look="quiet" run={openPrivacyPage}>
      Privacy policy
    </Button>
    <Button look="quiet" run={openContacts}>
      Contact us
    </Button>
  </div>
);

export default (
  <Screen title="Mavro" look="brand" back={false} home={false} footer={options}>
    <div class="greeting">
      <h2>Banking that fits in your hand.</h2>
    </div>
    <PromotionSlides />
  </Screen>
);
