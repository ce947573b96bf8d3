/*
 * Finds the branches of other banks by bank, by branch or by IFSC, and checks account numbers at
 * this bank. The nested table is flattened once into rows with the member names that the answers
 * need, so the services only have to filter them. A list without matches is returned empty, but
 * the two checks of a single number refuse the request.
 */
import { branchOf, findAccount, findIfsc, listBanks, listBranches } from '../../../src/bank/otherBanks.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';

/** Branches of other banks, by the first letters of their codes. */
const banks: [bank: string, prefix: string, branches: [name: string, code: string][]][] = [
  [
    'Sagar Bank',
    'SAGA0',
    [
      ['Kochi, Marine Drive', '000214'],
      ['Mangaluru, Hampankatta', '000031'],
      ['Panaji, Altinho', '000118'],
    ],
  ],
  [
    'Nila Gramin Bank',
    'NILA0',
    [
      ['Thrissur, Round West', '000087'],
      ['Palakkad, Fort Maidan', '000012'],
    ],
  ],
  ['Kaveri Cooperative Bank', 'KAVE0', [['Mysuru, Devaraja Market', '000005']]],
];

/**
 * A full IFSC is the bank's five characters and the branch's six: SAGA0 and 000214 give
 * SAGA0000214.
 */
const branches = banks.flatMap(([BANK, prefix, list]) =>
  list.map(([BRANCH, code]) => ({ BANK, BRANCH, IFSC: prefix + code })),
);

const found = <One>(list: One[]): One[] =>
  list.length > 0 ? list : refuse('VYL-FM-EX-040', 'No Data Found.');

export const searchable: Searchable[] = [
  {
    name: 'Domestic transfer enquiry',
    action: 'DomesticTE',
    words: 'neft status, rtgs status, where is my money',
  },
];

/**
 * Comparisons are exact, including upper and lower case, so a request must repeat the names as
 * `GetBank` and `GetBranch` gave them.
 */
export const services: Services = {
  GetBank: answers(listBanks, () => banks.map(([BANK]) => ({ BANK }))),
  GetBranch: answers(listBranches, ({ BANK }) => branches.filter((one) => one.BANK === BANK)),
  GetIFSC: answers(findIfsc, ({ BANK, BRANCH }) =>
    branches.filter((one) => one.BANK === BANK && one.BRANCH === BRANCH),
  ),
  IFSCValidator: answers(branchOf, ({ IFSC }) => found(branches.filter((one) => one.IFSC === IFSC))),
  /** Accounts of this bank have fourteen digits. */
  BenefAccVal: answers(findAccount, ({ ACCT_NO }) => found(/^50\d{12}$/.test(ACCT_NO) ? [{ ACCT_NO }] : [])),
};
