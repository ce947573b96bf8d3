/*
 * Lays out the renewal of a customer's KYC by Aadhaar: identity, addresses, confirmation, result
 * and the OTP sheet. The script of the screen moves between the views and handles the buttons. The
 * address spans are empty here. The script fills them from the bank's records and the Aadhaar
 * reply, and later reads the chosen span's text back as the address to send.
 */
import { DisclaimerLanguage } from '../../kit/aadhaarOtp/consent.ts';
import { AddressFields } from '../../kit/address/AddressFields.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { HiddenNumberRow } from '../../kit/summary/HiddenNumberRow.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';
import { View } from '../../kit/views/View.tsx';
import { Digital_ReKYC, proceed } from './Digital_ReKYC.ts';
import { aadhaarNumber, addressTexts } from './ids.ts';

/**
 * The total of 3 stands both in the bar and in its label, so a change in the number of steps has
 * to touch both.
 */
function Step({ step, children }: { step: number; children: string }) {
  return (
    <div class="rekyc-step">
      <progress value={step} max={3} aria-label={`Step ${step} of 3`} />
      <h2>{children}</h2>
    </div>
  );
}

/**
 * Serves as the starting choice of both address questions, as the value the script reads back, and
 * as the key to the matching span in `addressTexts`. The spelling must stay the same in all three
 * roles.
 */
const atBank = 'As_per_Bank_existing_records';
const { permanent, communication } = addressTexts;

/**
 * The names 'form' and 'address' are the ones listed in the script's steps, so renaming a view
 * means renaming its step. The form for another address starts hidden, which agrees with the
 * starting choice of the bank's address. `com_RadioClick` shows it for 'Self_Declaration', the one
 * choice without a span of its own.
 */
export default (
  <Screen title="Digital Re-KYC">
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
      <Step step={1}>Verify your identity</Step>
      <p>You will get an OTP on your Aadhaar-linked mobile number.</p>
      <Summary>
        <SummaryRow id="reKycCustomer" label="Customer ID" />
        <HiddenNumberRow
          ids={aadhaarNumber}
          label="Aadhaar number"
          show={Digital_ReKYC.opentoggle}
          hide={Digital_ReKYC.closetoggle}
        />
      </Summary>
      <p>By entering the OTP, you agree to the use of your Aadhaar number.</p>
      <Button look="quiet" icon="info" run={DisclaimerLanguage}>
        Read what I agree to
      </Button>
    </View>
    <View name="address" footer={<Button run={proceed}>Proceed</Button>}>
      <Step step={2}>Where do you live?</Step>
      <Choice
        id="permanentFrom"
        label="Permanent address"
        value={atBank}
        options={[
          { val: atBank, desc: 'Address with Bank Records', detail: <span id={permanent[atBank]} /> },
          {
            val: 'As_per_Aadhaar',
            desc: 'Address with Aadhaar',
            detail: <span id={permanent.As_per_Aadhaar} />,
          },
        ]}
      />
      <Choice
        id="communicationFrom"
        label="Communication address"
        value={atBank}
        on={{ change: Digital_ReKYC.com_RadioClick }}
        options={[
          {
            val: atBank,
            desc: 'Communication Address with Bank Records',
            detail: <span id={communication[atBank]} />,
          },
          {
            val: 'As_per_Aadhaar',
            desc: 'Communication Address with Aadhaar',
            detail: <span id={communication.As_per_Aadhaar} />,
          },
          { val: 'Self_Declaration', desc: 'Another address' },
        ]}
      />
      <div id="ownAddressForm" class="dispnone">
        <AddressFields id="ownAddress" />
        <Consent id="ownAddressDeclared">I declare that I can receive letters at this address.</Consent>
      </div>
    </View>
    <ConfirmView>
      <Consent id="reKycTerms">I request the bank to renew my KYC with these addresses.</Consent>
    </ConfirmView>
    <OrderResult />
    <OtpSheet verify={Digital_ReKYC.submitOtp} />
  </Screen>
);
