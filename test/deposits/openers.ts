import type { Openers } from '../areas.ts';

/** The bank's answers before one of these screens opens. Here they offer nothing. */
const opened = () => {
  const AccountObj = { DepositAccList: [], DepositLoanAccList: [], DebitAccList: [] };
  const recurring = { Params: { DepositCatList: [] }, FlexiTopUp: AccountObj, AdvanceTopUp: AccountObj };
  const closure = {
    ClosureAccObj: AccountObj,
    Closure: AccountObj,
    Feedback: [{ FeedBackCode: '01', FeedBackDesc: 'Moving' }],
  };
  Object.assign(Qzr, {
    FD: { ...recurring, ...closure },
    RD: { ...recurring, ...closure },
    TwinHarvest: { DepositCatList: [] },
    DepositLoan: { AccountObj },
    RepaymentLoan: { AccountObj },
    PreClosureDepositLoan: { AccountObj },
  });
};

const screens = [
  'OpenFD',
  'OpenRD',
  'TwinHarvest',
  'FD_Redemption',
  'RD_Redemption',
  'RD_FlexTopup',
  'RD_AdvancePayment',
  'OpenDepositLoan',
  'RepaymentDepositLoan',
  'PreClosureDepositLoan',
];

export const openers: Openers = Object.fromEntries(screens.map((screen) => [screen, opened]));
