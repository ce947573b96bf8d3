import type { Openers } from '../areas.ts';

const payee = () => {
  const payDetail = {
    payeeName: 'Ravi',
    benName: 'Ravi Menon',
    benacc: '50100099990000',
    ifsc: 'SAGA0000031',
  };
  Object.assign(Qzr.SelectPayee, { payDetail });
};

export const openers: Openers = {
  TransferImpsMmid: payee,
  TransferOtherAcc: payee,
  TransferWithin: payee,
};
