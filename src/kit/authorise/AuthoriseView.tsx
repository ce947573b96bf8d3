/*
 * Lays out the authorisation panel without keeping digits or state of its own. Both rows come from
 * one component that reads the `rows` table, so their boxes get the ids by which entry.ts finds
 * them to write digits, mark the next box and show errors. Taps and key presses run functions of
 * entry.ts. Submit and Cancel settle the promise that `authorise` waits on, and that function, not
 * this view, shows and leaves the panel.
 */
import { Button } from '../button/Button.tsx';
import { OtpWait } from '../countdown/OtpWait.tsx';
import { ErrorLine } from '../field/FieldFrame.tsx';
import { Icon } from '../icon/Icon.tsx';
import { Keypad } from '../keypad/Keypad.tsx';
import { type Operation, useActions } from '../page/actions.tsx';
import { HeaderButton } from '../page/Screen.tsx';
import { forgottenPin } from '../pinBoxes/forgottenPin.ts';
import { View } from '../views/View.tsx';
import { leaveAuthorisation, MpinOtpAuth, submit } from './entry.ts';
import { type RowName, rows, wait } from './ids.ts';
import { askAgain } from './request.ts';

/** The customer confirms a transaction here, with the MPIN and the OTP that the bank has sent. */
export function AuthoriseView() {
  // Cancel settles the pending wait with false, upon which `authorise` empties the entry and
  // returns to the view it came from.
  const head = (
    <div id="auth_header_main_div" class="header">
      <h2 id="auth_header_txt_ctrl_div">Authorise</h2>
      <HeaderButton
        id="auth_header_cross_icon_ctrl_div"
        run={leaveAuthorisation}
        icon="close"
        label="Cancel"
      />
    </div>
  );
  // The button can be pressed at any time. `submit` itself ignores it while the app is busy, and
  // marks incomplete rows instead of sending them.
  const footer = (
    <div id="authSubmitBtn_row" class="authorise-submit">
      <Button run={submit}>Submit</Button>
    </div>
  );
  // `authorise` shows the view by this name and compares `front()` with it, so both places must
  // change together. Keys are caught on the whole panel.
  return (
    <View
      name="authorise"
      id="authenticationOTP_div_row_main_div"
      titleId="auth_header_txt_ctrl_div"
      textId="auth_subject"
      head={head}
      footer={footer}
      footerId="MpinSUBMITBTN_main_div"
      on={{ keydown: MpinOtpAuth.typeByKeyboard }}
    >
      <div id="fgp_auth_body_form_main" class="authorise">
        <p id="auth_subject" class="authorise-subject" />
        <DigitRow
          id="auth_mpin_val_row_sec_row_div"
          name="mpin"
          choose={MpinOtpAuth.handleFocusAuth}
          toggle={MpinOtpAuth.togglempinVisibility}
        />
        <p class="field-hint">{forgottenPin}</p>
        <DigitRow
          id="auth_otp_main_div_sec_row_div"
          name="otp"
          choose={MpinOtpAuth.handleFocusOTPAuth}
          toggle={MpinOtpAuth.toggleotpVisibility}
        />
        <OtpWait {...wait} run={askAgain} />
        <output id="auth_typed" class="unseen" />
        <Keypad press={MpinOtpAuth.keyPadPressAuth} back={MpinOtpAuth.backInputAuth} />
      </div>
    </View>
  );
}

interface RowProps {
  id: string;
  /**
   * Key into `rows`; in capitals it is also the visible label.
   */
  name: RowName;
  /** Operation that gives this row the keypad's digits. */
  choose: Operation;
  toggle: Operation;
}

/**
 * Box ids count from 1, as `boxesOf` in entry.ts expects. It skips ids it can't find, so a
 * mismatch would show up only as a row that never gets complete.
 */
function DigitRow({ id, name, choose, toggle }: RowProps) {
  const { prefix, length, eye, error } = rows[name];
  const label = name.toUpperCase();
  // The boxes must stay direct children of the button: entry.ts sets `aria-pressed` on their
  // parent and looks there for `.unseen`, which tells a screen reader how much is typed.
  return (
    <>
      <div class="digit-row">
        <button
          type="button"
          id={id}
          class="digit-row-boxes"
          aria-describedby={error}
          {...useActions({ run: choose })}
        >
          <span class="field-label">{label}</span>
          {Array.from({ length }, (_, index) => (
            <span key={index} id={`${prefix}${index + 1}`} class="custom-password-field" aria-hidden="true" />
          ))}
          <span class="unseen" />
        </button>
        <button type="button" id={eye} class="header-button" {...useActions({ run: toggle })}>
          <span class="icon-eye-open">
            <Icon name="show" label={`Show the ${label}`} />
            <Icon name="hide" label={`Hide the ${label}`} />
          </span>
        </button>
      </div>
      <ErrorLine id={error} />
    </>
  );
}
