/** Names of the steps that bind a phone, as the bank's workflow knows them. They are sent as they stand. */
interface StepCodes {
  /** The phone asks for a binding. */
  register: string;
  /** The chosen SIM. */
  report: string;
  /** Whether the SMS has arrived. */
  verify: string;
}

const branchCustomer: StepCodes = {
  register: 'RXGN_AXN_BXN_RXN_WXH_SXM',
  report: 'RXGN_AXN_BXN_RXN_UXE_SXM',
  verify: 'RXGN_ATM_BRN_RXN_SXM_VXY',
};

const newCustomers: Record<string, StepCodes> = {
  NEW: {
    register: 'RXGN_NXW_NXW_RXN_WXH_SXM',
    report: 'RXGN_NXW_NXW_RXN_UXE_SXM',
    verify: 'RXGN_NXW_NXW_RXN_SXM_VXY',
  },
  MIG: {
    register: 'RXGN_MXG_RXN_WXH_SXM',
    report: 'RXGN_MXG_RXN_UXE_SXM',
    verify: 'RXGN_MXG_RXN_SXM_VXY',
  },
  ATM: branchCustomer,
  BRN: branchCustomer,
};

const otherCustomer: StepCodes = {
  register: 'RXGN_AXS_RXN_WXH_SXM',
  report: 'RXGN_AXS_RXN_UXE_SXM',
  verify: 'RXGN_AXS_RXN_SXM_VXY',
};

/** A customer who is registered already and sets up a new phone. */
export const existingCustomer: StepCodes = {
  register: 'RXGN_MXB_NXW_EXG_RXN_WXH_SXM',
  report: 'RXGN_MXB_NXW_EXG_RXN_UXE_SXM',
  verify: 'RXGN_MXB_NXW_EXG_RXN_SXM_VXY',
};

export function newCustomer(): StepCodes {
  return newCustomers[Qzr.regn.custType] ?? otherCustomer;
}
