/*
 * Tells the app whether to remind the customer of a video call, of renewing their KYC or of their
 * e-mail address, and checks an OTP for that address. The reminders depend on nothing but the
 * option in the request: Y enables the view, and any other value is confirmed as an update. The
 * proof of an address takes two requests to EmailCheck, where OTPGEN starts it and the next one
 * brings the OTP together with the transaction ID.
 */
import { randomUUID } from 'node:crypto';
import * as bank from '../../../src/bank/reminders.ts';
import { agree } from '../agree.ts';
import { perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';

/**
 * Read once when the module loads, so a later change of the environment has no effect until a
 * restart.
 */
const otp = process.env.MAVRO_DEMO_OTP ?? '12345678';

/** The OTP for the customer's e-mail address. */
const emailOtp = perPhone(() => ({ id: '' }));

/** The app asks before it reminds the customer of something, and reports when they put it off. */
export const services: Services = {
  VKycCheck: answers(bank.remindOfVideoCall, ({ VKyc }) =>
    VKyc.VKycOption === 'Y'
      ? {
          responseJson: { status: 'success', message: 'Successful', VKycView: 'Enable' },
          responseJsonUI: [
            {
              okButton: 'Book a call',
              cancelButton: 'Remind me later',
              failureLaunch: "fernlight.app.common.VKycAlert('N')",
            },
          ],
        }
      : { responseJson: { status: 'success', message: 'Updated', VKycView: 'Disable' } },
  ),
  'ReKycAlert reKycOption': answers(bank.remindOfReKyc, ({ ReKyc }) =>
    ReKyc.reKycOption === 'Y'
      ? { status: 'success', message: 'Successful', reKycView: 'Enable', reKycHeaderView: 'Y' }
      : { status: 'success', message: 'Updated', reKycView: 'Disable', reKycHeaderView: 'Y' },
  ),
  'EmailCheck EmailReq': answers(bank.remindOfEmail, ({ EmailReq }) =>
    EmailReq.emailOption === 'Y'
      ? { status: 'success', message: 'Successful', emailView: 'Enable' }
      : { status: 'success', message: 'Updated', emailView: 'Disable' },
  ),
  EmailCheck: answers(bank.proveEmail, ({ Request, UniqueTXNID }, phone) => {
    const { reminders } = phone;
    const known = emailOtp(phone);
    if (Request.type === 'OTPGEN') {
      const DispMessage = `Please enter the OTP sent to ${Request.emailId}`;
      // Another OTP for the same address has no ID of its own.
      const isFirst = known.id === '';
      // Keeps the ID of a proof that is still open, so asking for the OTP again doesn't invalidate
      // it. The line above has to run first, because afterwards the ID is set in either case.
      known.id ||= randomUUID();
      return { Response: { rc: '00' }, DispMessage, ...(isFirst && { UniqueTXNID: known.id }) };
    }
    // The transaction has to agree before the OTP is looked at. After a wrong OTP the ID stays, so
    // the customer can try again within the same transaction.
    agree({ UniqueTXNID }, { UniqueTXNID: known.id });
    if (Request.GenerateOTP !== otp) return { Response: { Status: '1', ErrorCode: '13' } };
    // Only a right OTP ends the reminder. Resetting the ID afterwards makes the next OTPGEN start
    // a new proof with an ID of its own.
    reminders.delete('email');
    known.id = '';
    return { Response: { rc: '00' } };
  }),
};
