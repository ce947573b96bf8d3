import { asReceived, inUsualForms, readBody } from '../../src/runtime/server/usualForms.ts';
import { expect, test } from '../desk.ts';

test('replies of all systems of the bank read alike', () => {
  const cases: [service: string, written: unknown, read: unknown][] = [
    ['Customer360', { AccountDet: { Flg: 'SB' } }, { AccountDet: [{ Flg: 'SB' }] }],
    [
      'Customer360',
      { AccountDet: [{ BalAvailable: ' -9,00,000.00' }] },
      { AccountDet: [{ BalAvailable: '-900000.00' }] },
    ],
    ['FetchAllPayee', { tbMbAllpayee: '' }, { tbMbAllpayee: [] }],
    ['DebitCardList', { DebitAcctDet: { CardNo: null } }, { DebitAcctDet: [] }],
    [
      'SR_FetchCities',
      { CITY_NAME: ' MYSURU  ', COD_PIN: '570   ' },
      [{ CITY_NAME: 'MYSURU', COD_PIN: '570' }],
    ],
    ['PreLoginServices', { status: 'SUCCESS ', Status: 'Done' }, { status: 'success', Status: 'Done' }],
    ['DBC_TwoFactorAuth', { loginResponse: { status: true } }, { loginResponse: { status: 'true' } }],
    ['FetchFinancialYear', { FinancialYearDetails: '2026' }, { FinancialYearDetails: ['2026'] }],
    ['GetIFSC', { BRANCH: 'Kochi' }, [{ BRANCH: 'Kochi' }]],
    ['GetIFSC', {}, []],
    ['VoiceService', { statusCode: 0, isLocked: 1 }, { statusCode: '0', isLocked: '1' }],
    ['OpenDeposit', { accountNo: 50400123456789, rate: 6.5 }, { accountNo: '50400123456789', rate: '6.5' }],
    // The same name means a list here and a record there.
    [
      'UPIGetTicket',
      { out_msg: { Response: { Response: { id: '7' } } } },
      { out_msg: { Response: { Response: [{ id: '7' }] } } },
    ],
    ['UPIReqPay', { out_msg: { Response: { Response: {} } } }, { out_msg: { Response: { Response: '' } } }],
    // Some records mean something even when they are empty: an OTP is on its way, or a biller is deleted.
    [
      'PreLoginWorkflowWrapper',
      { userRegnRes: { emailid: {}, error: {}, otpDetails: {} } },
      { userRegnRes: { emailid: '', error: {}, otpDetails: {} } },
    ],
    [
      'VirtualDebitCardInit',
      { error: {}, ErrorMessage: {}, out_msg: {}, BillDeskRes: {} },
      { error: '', ErrorMessage: '', out_msg: '', BillDeskRes: {} },
    ],
    // A refused customer must read the real reason, not that the MPIN or the voice was wrong, or that they are new
    // here.
    [
      'PreLoginWorkflowWrapper',
      { userRegnRes: { result: 'Expired', loginResponse: {} } },
      { userRegnRes: { result: 'Expired', loginResponse: '' } },
    ],
    [
      'Login',
      { loginResponse: { status: 'false', voiceRes: {} } },
      { loginResponse: { status: 'false', voiceRes: '' } },
    ],
    [
      'ThreeFactorAuth_ValidateTransaction',
      { threeFactorAuthRes: { errorMessage: 'OTP mismatch', transferresponse: {} } },
      { threeFactorAuthRes: { errorMessage: 'OTP mismatch', transferresponse: '' } },
    ],
    ['FASTagVerifyCustDet', { Status: 0, CustDemographicData: {} }, { Status: '0', CustDemographicData: '' }],
    // An account without a currency is in rupees, a closed service has the usual message, and gold may be pledged for good.
    ['Customer360', { AccountDet: { CurrencyCode: {} } }, { AccountDet: [{ CurrencyCode: '' }] }],
    ['FetchQZRBlockOutParam', { PARAM_NAME: 'UPI', MESSAGE: {} }, [{ PARAM_NAME: 'UPI', MESSAGE: '' }]],
    ['OGL_Collateral', { Collaterals: { endDate: {} } }, { Collaterals: [{ endDate: '' }] }],
    ['FetchFeedbackTemplate', { rates: '4,5', text: 'Rs. 1,000' }, { rates: '4,5', text: 'Rs. 1,000' }],
  ];
  for (const [service, written, read] of cases) expect(inUsualForms(written, service)).toEqual(read);
});

test('what goes back to the bank can go back as it came', () => {
  const written = { sent: { amount: '1,000', number: 7, remarks: null } };
  const read = readBody(written, 'X') as typeof written;
  expect([asReceived(read), asReceived(read.sent)]).toEqual([written, written.sent]);
});
