import type { Openers } from '../screens.spec';

export const openers: Openers = {
  OpenFD: () => Object.assign(Qzr.FD, { Params: { DepositCatList: [] } }),
  OpenRD: () => Object.assign(Qzr.RD, { Params: { DepositCatList: [] } }),
  TwinHarvest: () => Object.assign(Qzr, { TwinHarvest: { DepositCatList: [] } }),
};
