import type { Openers } from '../areas.ts';

/** The bank's answer before one of these screens opens. Here it offers nothing. */
const nothing = () => ({
  DepositCatList: [],
  DepositAccList: [],
  DepositLoanAccList: [],
  DebitAccList: [],
  FeedbackDetails: [{ FeedBackCode: '01', FeedBackDesc: 'Moving' }],
});

const screens = ['OpenFD', 'OpenRD', 'TwinHarvest', 'FD_Redemption', 'RD_Redemption'];

export const openers: Openers = {
  ...Object.fromEntries(screens.map((screen) => [screen, nothing])),
  Nominee_Updation: () => ({ deposit: { customerAccountNo: '50300055667788' } }),
};
