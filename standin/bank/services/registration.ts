/*
 * Lets customers prove who they are, registers their phone and sets their PINs. Two wrapper
 * services look for a known member name in the request body and pass its content to the handler of
 * that name in steps or proofs, and the remaining services answer older requests directly. What
 * has to last between requests is kept for each phone: the SIM binding, the OTP sent last, and the
 * PINs on the phone itself. Order matters for the SIM, which is bound, then reported, then
 * verified, and for an OTP, which has to be sent before it can be checked.
 */
import { randomInt, randomUUID } from 'node:crypto';
import { fetchPicture, findCustomer, setTpin } from '../../../src/bank/registration.ts';
import { readPin } from '../../../src/shell/credentials/cipher.ts';
import { agree } from '../agree.ts';
import { checkAtmPin } from '../cards.ts';
import { changePin, checkPin } from '../checkPin.ts';
import { register, useCode } from '../devices.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Services } from '../service.ts';

const done = { status: 'success', statusCode: '0' };
const refused = (errormessage: string) => ({ status: 'failure', statusCode: '1', errormessage });

/** How far the binding of a phone's SIM has come. */
const binding = perPhone(() => ({ transId: '', simNumber: '' }));

/** The steps of the registration workflow, by the kind of their request. */
const steps: Services = {
  UserRegnSimBinding: (request, phone) => {
    const { transId } = request;
    agree(request, { mobileNum: `91${phone.customer.mobile}` });
    // Both members are replaced together, so a new binding also drops the SIM number reported for
    // an earlier one. RegnUpdateSimDetails therefore has to come after this step.
    Object.assign(binding(phone), { transId, simNumber: '' });
    return {
      ...done,
      transId,
      clientId: `C${phone.customer.id}`,
      encyUserRegnMsg: `MAVRO ${transId}`,
      recieverMobNum: '9220000001',
    };
  },
  RegnUpdateSimDetails: ({ SIMNO }, phone) => {
    binding(phone).simNumber = SIMNO;
    return done;
  },
  VerifySimDetails: ({ TransID }, phone) => {
    const { transId, simNumber } = binding(phone);
    // Needs a SIM number reported since the binding began, and the ID of the latest binding. The
    // TransID of an earlier attempt is refused.
    return simNumber && TransID === transId ? done : refused('Your SIM could not be verified.');
  },
  RegnExistingFlowChange: () => done,
  AccessCode: ({ AccessCode }, phone) => {
    // The constant is declared further down. That works because this line runs when a request
    // comes in, after the whole module has been evaluated.
    if (AccessCode !== accessCode) return refused('This access code is not correct.');
    register(phone);
    return done;
  },
  /** A typed code comes protected, a scanned one as it was read. */
  AlphaNumericOrQRVal: ({ type, pin }, phone) => {
    // A typed code is read with the customer's ID and put into capitals, so small and capital
    // letters give the same code. A scanned one goes on unchanged.
    const code = type === 'QRCodeValidation' ? pin : readPin(pin, phone.customer.id)?.toUpperCase();
    // The result of useCode is the text of a refusal, or something falsy if the code was accepted.
    const refusal = useCode(phone, code);
    return refusal ? refused(refusal) : done;
  },
};

/** The proof of customers who come from a branch, or who have no other one on a further phone. */
const accessCode = '482193';

/** The OTP that a customer without a session can use now. */
const sent = perPhone(() => ({ otp: '', transactionId: '' }));

function sendOtp(phone: Phone, purpose: string): object {
  const { id, mobile, email, type, name, born } = phone.customer;
  // The upper bound of randomInt is exclusive, so the OTP runs from 10000000 to 99999999. It has
  // eight digits in each case and no leading zero that could get lost.
  const otp = String(randomInt(10_000_000, 100_000_000));
  // Overwrites the OTP sent before, so only the newest one can be used. The transaction ID is
  // renewed with it and read back for the reply below.
  Object.assign(sent(phone), { otp, transactionId: randomUUID() });
  phone.sms.push(`The OTP is ${otp} for your ${purpose}. Do not share it with anybody.`);
  return {
    userRegnRes: {
      status: 'success',
      custId: id,
      custType: type,
      custName: name,
      dob: born,
      emailid: email,
      MobileNumber: `91${mobile}`,
      otpmode: 'OTP-SMS',
      otpDetails: { status: 'success', UniqueTXNID: sent(phone).transactionId },
    },
  };
}

const unproved = (result: string) => ({ status: 'failure', error: { code: 'QZR-REG-001' }, result });

/** What customers without a session prove, by the member of the request that holds it. */
const proofs: Services = {
  uservalidation: ({ userId, mobileNo }, phone) => {
    const { id, mobile } = phone.customer;
    if (userId !== id || mobileNo !== mobile) {
      return { userRegnRes: unproved('No customer was found with this ID and mobile number.') };
    }
    return sendOtp(phone, 'registration');
  },
  otpvalreq: ({ otp }, phone) => {
    const isRight = otp !== '' && otp === sent(phone).otp;
    // The first right entry uses the OTP up, while a wrong one leaves it in place for another try.
    // A right OTP is answered with ACCESS_OK for all types of customer, but it registers the phone
    // only for the type MOB. Others still have a step to take, such as UserRegistration, which
    // makes them MOB.
    if (isRight) sent(phone).otp = '';
    // Customers who already have their PINs need no further proof.
    if (isRight && phone.customer.type === 'MOB') register(phone);
    return {
      Response: { desc: isRight ? 'ACCESS_OK' : 'ACCESS_DENIED_OTT_INVALID' },
      // The Aadhaar number also serves as proof, now and if the MPIN is forgotten.
      ISREGN_NEWUSER_AADHAAR: 'Y',
      MPIN_ISREGN_NEWUSER_AADHAAR: 'Y',
    };
  },
  IBRequest: ({ UserId, IBPin }, phone) => {
    agree({ UserId }, { UserId: phone.customer.id });
    // IBPin is the Base64 form of the password, so YWJj stands for abc. It is decoded before the
    // comparison because the phone holds the password as plain text.
    const isRight = Buffer.from(IBPin, 'base64').toString() === phone.password;
    if (isRight) register(phone);
    return { loginResponse: isRight ? { Status: 'Success' } : { Status: 'Failure', RESULT: null } };
  },
  CardValReq: ({ UserID, cardPin }, phone) => {
    agree({ UserID }, { UserID: phone.customer.id });
    const CardValRes = checkAtmPin(cardPin);
    if (CardValRes.status === 'success') register(phone);
    return { CardValRes };
  },
  userRegnReq: ({ functionId, userID, pin }, phone) => {
    // Both functions end in an OTP for a new PIN, but VALIDATETPINOTP asks for the current TPIN
    // first. The other one gets a ready result in the shape that checkPin returns, with the text
    // 'true' and not a boolean, so that one condition serves both.
    if (functionId === 'VALIDATETPINOTP' || functionId === 'VALIDATEUSEROTP') {
      if (userID !== phone.customer.id) return refuse('VYL-SMS-EX-001', 'Invalid user');
      const loginResponse = functionId === 'VALIDATETPINOTP' ? checkPin(phone.mpin, pin) : { status: 'true' };
      return loginResponse.status === 'true' ? sendOtp(phone, 'new PIN') : { userRegnRes: { loginResponse } };
    }
    // Any other functionId ends here. VALIDATEACCESSCODE is compared with the access code, and
    // everything else with the MPIN.
    const isRight = pin === (functionId === 'VALIDATEACCESSCODE' ? accessCode : phone.mpin.pin);
    return { userRegnRes: isRight ? done : unproved('This is not correct.') };
  },
};

export const services: Services = {
  RegnWorkFlowWrapper: (body, phone) => {
    // The name of the member tells the step: a body with AccessCodeReq runs steps.AccessCode and
    // is answered under AccessCodeRes. If a body held several, the first in the order of steps
    // would win.
    const [kind] = Object.keys(steps).filter((name) => `${name}Req` in body);
    if (!kind) return refuse('REX_0', 'Unknown step');
    const request = body[`${kind}Req`];
    // Checked here once for all steps, so the handlers in steps don't compare the user again.
    agree(request, { userID: phone.customer.id });
    return { [`${kind}Res`]: steps[kind](request, phone) };
  },
  PreLoginWorkflowWrapper: (body, phone) => {
    // Here the member has the very name of the handler, without a suffix. The handler builds the
    // whole reply, which is why nothing is wrapped around it.
    const kind = Object.keys(proofs).find((name) => name in body);
    return kind ? proofs[kind](body[kind], phone) : refuse('REX_0', 'Unknown step');
  },
  /** The login and the registration of earlier versions. */
  UserImage: answers(fetchPicture, () => [
    { CUSTIMG: 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>' },
  ]),
  CustomerValidation: answers(findCustomer, ({ CustValReq: { UserID, MobileNo } }, { customer }) => {
    const { id, mobile, email } = customer;
    if (UserID !== id || MobileNo !== mobile) {
      return {
        CustValRes: { status: 'failure', error: 'No customer was found with this ID and mobile number.' },
      };
    }
    const CUSTOMERDET = {
      userId: id,
      custId: id,
      deliveryMode: 'OTP-SMS',
      mobileNo: `91${mobile}`,
      eMail: email,
    };
    return { CustValRes: { status: 'success', CUSTOMERDET } };
  }),
  SetPIN: answers(setTpin, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, phone) => {
    // The PIN arrives in Base64. Replacing the whole object also sets the count of failures back
    // to 0, so failures with the old PIN don't count against the new one.
    phone.mpin = { pin: atob(request.PINNO), failures: 0 };
    return { OMBRINRESPONSE: { RESULT: 'Your TPIN has been changed successfully' } };
  }),
  UserRegistration: ({ userRegnReq }, phone) => {
    const { functionId, password, pin, userID, oldTpin, newTpin } = userRegnReq;
    if (functionId === 'CHANGETPIN' || functionId === 'CHANGEPASS') {
      if (userID !== phone.customer.id) return refuse('VYL-SMS-EX-001', 'Invalid user');
      // This is the phone's own PIN object and not a copy made here. Nothing is assigned back
      // afterwards, so the change has to happen inside changePin.
      const kept = functionId === 'CHANGETPIN' ? phone.mpin : phone.loginPin;
      return { userRegnRes: { loginResponse: changePin(kept, oldTpin, newTpin) } };
    }
    if (functionId === 'VALIDATETPIN') {
      const loginResponse = checkPin(phone.mpin, pin);
      return { userRegnRes: loginResponse.status === 'true' ? { status: 'success' } : { loginResponse } };
    }
    // What remains sets PINs. A password becomes the login PIN. Without one, FORGOTPASS uses pin
    // for the login PIN, and the next condition keeps that pin from becoming the MPIN as well.
    // With any other functionId, a password and a pin sent together set both.
    if (password) phone.loginPin = { pin: password, failures: 0 };
    else if (functionId === 'FORGOTPASS') phone.loginPin = { pin, failures: 0 };
    if (pin && functionId !== 'FORGOTPASS') phone.mpin = { pin, failures: 0 };
    // From now on a right OTP alone is enough to register a phone of this customer, as otpvalreq
    // looks for this type.
    phone.customer.type = 'MOB';
    register(phone);
    return { userRegnRes: { status: 'success' } };
  },
};
