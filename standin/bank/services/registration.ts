import { perPhone } from '../phone';
import { refuse, type Services } from '../service';

const done = { status: 'success', statusCode: '0' };
const refused = (errormessage: string) => ({ status: 'failure', statusCode: '1', errormessage });

/** How far the binding of a phone's SIM has come. */
const binding = perPhone(() => ({ transId: '', simNumber: '' }));

/** The steps of the registration workflow, by the kind of their request. */
const steps: Services = {
  UserRegnSimBinding: ({ transId }, phone) => {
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
    return simNumber && TransID === transId ? done : refused('Your SIM could not be verified.');
  },
  RegnExistingFlowChange: () => done,
};

/** What customers who come from a branch or an earlier app show of themselves. */
const accessCode = '482193';

const activationCode = 'M4V7R0';

export const registrationServices: Services = {
  RegnWorkFlowWrapper: (body, phone) => {
    const [kind] = Object.keys(steps).filter((name) => `${name}Req` in body);
    if (!kind) return refuse('REX_0', 'Unknown step');
    return { [`${kind}Res`]: steps[kind](body[`${kind}Req`], phone) };
  },
  PreLoginWorkflowWrapper: ({ userRegnReq }, phone) => {
    const expected = userRegnReq?.functionId === 'VALIDATEACCESSCODE' ? accessCode : phone.mpin.pin;
    const isRight = userRegnReq?.pin === expected;
    return { userRegnRes: isRight ? done : { status: 'failure', errorMessage: 'This is not correct.' } };
  },
  RegnAlphaNumericPinAndBarCodeGen: ({ AlphaNumericOrQRGenReq: { type } }) => ({
    AlphaNumericOrQRGenRes: {
      ...done,
      ...(type === 'QRCodeGeneration' ? { QRCode: activationCode } : { AlphaNumericCode: activationCode }),
      ActiveTime: '120',
      timeErrorMessage: 'The code has expired. Please ask for another one.',
    },
  }),
};
