/*
 * Finds branches in both directions: a bank's name leads to its branches, and both names to an
 * IFSC, while `branchOf` starts from the IFSC. It also looks up accounts of this bank.
 */
import type { Notice, Service } from './service.ts';

/** A branch of any bank. */
export interface Branch {
  IFSC: string;
  BANK: string;
  BRANCH: string;
}

/**
 * `findAccount` compares the whole text, so even a lost full stop would break the match.
 */
const unfound = 'No Data Found.';

export const listBanks: Service<object, Pick<Branch, 'BANK'>[]> = { name: 'GetBank_Req' };

export const listBranches: Service<{ BANK: string }, Pick<Branch, 'BRANCH'>[]> = {
  name: 'GetBranch_Req',
  callId: 'GetBranch',
};

export const findIfsc: Service<{ BANK: string; BRANCH: string }, Pick<Branch, 'IFSC'>[]> = {
  name: 'GetIFSC_Req',
  callId: 'GetIFSC',
};

export const noSuchBranch: Notice = ['PLQ-ERROR-001', 'Invalid IFSC details'];

export const branchOf: Service<{ IFSC: string }, Branch[]> = {
  name: 'IFSCValidator_Req',
  failure: { texts: { [unfound]: noSuchBranch } },
};

/** An account of this bank, if it can be paid. */
export const findAccount: Service<{ ACCT_NO: string }, { ACCT_NO: string }[]> = {
  name: 'BenefAccVal_Req',
  failure: { noRecords: (text) => text === unfound },
};
