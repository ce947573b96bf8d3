/*
 * Lists the accounts whose statements still come by post, and ends the post for one of them. The
 * two are linked by a set of account numbers per phone: ending adds to it, and the list leaves out
 * what it has. The registrations for statements by e-mail only confirm and store nothing.
 */
import {
  endPaperStatements,
  fetchPaperStatements,
  registerForMail,
  registerInstead,
} from '../../../src/bank/paperStatements.ts';
import { authorised } from '../authorised.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

/** Accounts whose statements no longer come by post. */
const withoutPaper = perPhone(() => new Set<string>());

export const searchable: Searchable[] = [
  {
    name: 'Stop paper statements',
    action: 'PhysicalStatmentDeregister',
    words: 'paper statement, physical statement, stop post',
  },
  {
    name: 'Regular e-statements',
    action: 'EmailRegistration',
    words: 'e-statement, estatement, statement by mail, monthly statement',
  },
];

/**
 * An account is listed if its `Flg` is SB, CA or OD and its number isn't in the set yet. Whether
 * an e-mail address is available is read from the customer at each request, so a newly added one
 * counts at once.
 */
export const services: Services = {
  'PostLoginWorkflowWrapper PXL_SXT_DXE_RXN': answers(fetchPaperStatements, (_request, phone) => ({
    status: 'success',
    statusCode: '0',
    response: {
      CASAAccList: accountRecords(phone).filter(
        ({ Flg, Accountno }) => ['SB', 'CA', 'OD'].includes(Flg) && !withoutPaper(phone).has(Accountno),
      ),
      physicalDergisterFrequency: [
        { value: 'M', type: 'Monthly' },
        { value: 'Q', type: 'Quarterly' },
        { value: 'Y', type: 'Yearly' },
      ],
      ZERINDATA: { isZerinDataAvail: 'Y', ZerinData: 'No further statements will come by post.' },
      EMAILDATA: { isEMAILAvail: phone.customer.email ? 'Y' : 'N', EMAILID: phone.customer.email },
      EstatementMsg: 'Would you like to get your statements by e-mail?',
      EmailUpdate: 'Please add your e-mail address in your profile first.',
    },
  })),
  PSDeregistrationThreefactorAuth: authorised(endPaperStatements, ({ Request }, phone) => {
    // The number has to be written like `Accountno` in the account's record, or the list above
    // won't leave the account out. Ending the post twice changes nothing, because a set keeps a
    // number once.
    withoutPaper(phone).add(Request.AccntNum);
    return {
      status: 'success',
      statusCode: '0',
      response: { statusMessage: 'Your statements no longer come by post.' },
    };
  }),
  EstatementRegistration: answers(registerInstead, () => ({
    status: 'success',
    statusCode: '0',
    response: { StatusMessage: 'Registered' },
  })),
  EmailRegistration: answers(registerForMail, () => ({ OMBRINMOBRES: { Response: 'Success' } })),
};
