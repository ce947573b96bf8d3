import { meant, statuses } from '../../../bank/answers.ts';
import { checkPassword, reasonToStop } from '../../../bank/registration.ts';
import type { ReplyOf } from '../../../bank/service.ts';
import { fillField } from '../../../kit/field/values.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../../kit/sheet/sheet.ts';
import { toBase64 } from '../../../runtime/base64.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { asReceived } from '../../../runtime/server/usualForms.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { utf8 } from '../../../shell/credentials/cipher.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { passwordField, passwordSheet } from './passwordIds.ts';

/** How customers prove their identity with their internet banking password on a screen. */
interface PasswordFlow {
  /** Names of the analytics events. */
  events: { open: string; verify: string; refused: string };
  /** Whether every refusal of the bank is reported, or only a wrong password. */
  reportsAll?: boolean;
  /** Name of the step in the bank's workflow. */
  step(): object;
  accepted(): void;
  /** Runs after the customer has read that the bank could not check the password. */
  failed?(): void;
}

type PasswordReply = ReplyOf<typeof checkPassword>;

export function definePasswordCheck(flow: PasswordFlow) {
  function open(): void {
    reportStep(flow.events.open);
    fillField(passwordField);
    openSheet(passwordSheet);
  }

  function verify(): Promise<void> | undefined {
    reportStep(flow.events.verify);
    const typed = readFields({
      password: [passwordField, [QzrPattern.IBPassWord, 'Please enter your internet banking password.']],
    });
    if (!typed) return undefined;
    closeSheet(passwordSheet);
    fillField(passwordField);
    // Not awaited: a waiting function keeps its variables, and the customer may leave the answer unread.
    return callBank(
      checkPassword,
      {
        IBRequest: { UserId: Qzr.regn.custId, IBPin: toBase64(utf8(typed.password)) },
        ...flow.step(),
        appVersion: fernlight.plugin.getAppversion(),
      },
      { afterFailure: flow.failed },
    ).then((body) => body && take(body));
  }

  async function take(body: PasswordReply): Promise<void> {
    const { loginResponse } = body;
    const verdict = meant(loginResponse?.Status, statuses);
    if (verdict === 'success') {
      flow.accepted();
      return;
    }
    const isRefusedLogin = loginResponse?.status === 'failure' && loginResponse.errorcode;
    if (verdict === 'failure' || (flow.reportsAll && isRefusedLogin)) reportStep(flow.events.refused);
    const reason = refusalText(body);
    if (reason) {
      await tell('PLQ-ERROR-001', reason);
      open();
    } else {
      await tell('QZR-LOGIN-TECH');
      flow.failed?.();
    }
  }

  return { open, verify };
}

/** Returns why the bank refuses a password if the customer may try another, otherwise undefined. */
function refusalText(body: PasswordReply): string | undefined {
  const { loginResponse } = body;
  if (meant(loginResponse?.Status, statuses) === 'failure') {
    // A wrong password is marked by this field, even an empty one.
    const isWrong = 'RESULT' in (asReceived(body).loginResponse ?? {});
    return isWrong ? 'You have entered wrong Internet Banking password' : undefined;
  }
  const refusal = [loginResponse, body].find((one) => one?.status === 'failure' && one.errorcode);
  return refusal && reasonToStop(refusal);
}
