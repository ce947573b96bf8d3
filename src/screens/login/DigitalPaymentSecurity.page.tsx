/*
 * Asks the customer to agree to the payment safety text before the login goes on. Both buttons run
 * answerConsent, with N or Y, and there is no way back or home. The language list starts hidden
 * and appears only if there is a choice.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { answerConsent, showInLanguage } from './DigitalPaymentSecurity.ts';

export default (
  <Screen
    title="Pay safely"
    layout="NewLayout"
    back={false}
    home={false}
    footer={
      <>
        <Button look="secondary" run={answerConsent} with={['N']}>
          Not now
        </Button>
        <Button run={answerConsent} with={['Y']}>
          I agree
        </Button>
      </>
    }
  >
    <Select id="consentLanguage" hidden label="Language" on={{ change: showInLanguage }} />
    <p id="consentText" />
  </Screen>
);
