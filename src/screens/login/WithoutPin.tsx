/*
 * Offers fingerprint, face and voice as round buttons beside the PIN. They start hidden, and
 * biometricLogin.ts reveals those for finger and face by their ids.
 */
import { Icon } from '../../kit/icon/Icon.tsx';
import { type Operation, useActions } from '../../kit/page/actions.tsx';
import type { IconName } from '../../theme/icons.ts';
import { Login } from './shared/withoutPin.ts';

interface Props {
  id: string;
  icon: IconName;
  label: string;
  run: Operation;
}

/**
 * The class dispnone hides the button until a script removes it, so an unsupported way never
 * flashes up. The label goes to the icon, as the button has no text.
 */
function RoundButton({ id, icon, label, run }: Props) {
  return (
    <button type="button" id={id} class="login-round dispnone" {...useActions({ run })}>
      <Icon name={icon} label={label} />
    </button>
  );
}

/** What the phone's first user can use instead of a PIN. The script shows what this phone supports. */
export function WithoutPin() {
  // showBiometrics builds the ids login_fingerprint and login_face from the kind, so they must
  // keep this form. It also disables a button after too many failures, and hides the whole block
  // for users other than the first.
  return (
    <div id="login_biometrics" class="login-biometrics">
      <RoundButton
        id="login_fingerprint"
        icon="fingerprint"
        label="Log in with your fingerprint"
        run={Login.RegisteredLogin}
      />
      <RoundButton
        id="login_face"
        icon="face"
        label="Log in with your face"
        run={Login.RegisteredLoginForFaceID}
      />
      <RoundButton
        id="login_voice"
        icon="microphone"
        label="Log in with your voice"
        run={Login.ClickofVoiceOption}
      />
    </div>
  );
}
