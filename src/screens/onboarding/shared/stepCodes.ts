import { isFromBranch } from '../../../shell/credentials/userRegistration.ts';

/** Names of the steps that bind a phone in the bank's workflow. They are sent unchanged. */
interface StepCodes {
  /** Asks for a binding. */
  register: string;
  /** Reports the selected SIM. */
  report: string;
  /** Asks whether the SMS has arrived. */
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
};

const otherCustomer: StepCodes = {
  register: 'RXGN_AXS_RXN_WXH_SXM',
  report: 'RXGN_AXS_RXN_UXE_SXM',
  verify: 'RXGN_AXS_RXN_SXM_VXY',
};

/** For a registered customer who sets up a new phone. */
export const existingCustomer: StepCodes = {
  register: 'RXGN_MXB_NXW_EXG_RXN_WXH_SXM',
  report: 'RXGN_MXB_NXW_EXG_RXN_UXE_SXM',
  verify: 'RXGN_MXB_NXW_EXG_RXN_SXM_VXY',
};

export function newCustomer(): StepCodes {
  return isFromBranch() ? branchCustomer : (newCustomers[Qzr.regn.custType] ?? otherCustomer);
}

/**
 * The step in which a customer who already has PINs proves their identity. A phone activated by a code has a step of
 * its own.
 */
export function ownPinsStep(): object {
  const isActivated = Qzr.regn.codeFrom === 'phone';
  return { reginfnxds: isActivated ? 'RXGN_QXR_PXN_DXC_IXB_WXO_SXM' : 'RXGN_MXB_NXW_TXO_VXY_DXT_IXB' };
}
