import { reportStep } from '../../../shell/analytics.ts';

/** Reports the steps by which customers open a kind of deposit. */
export interface Reports {
  form(step: string): true;
  /** On the panel for MPIN and OTP. */
  panel(outcome: string): void;
  submitted: [screen: string, event: string];
  refused: [screen: string, event: string];
}

const reporter = (screen: string, nameOf: (step: string) => string) => (step: string) =>
  reportStep(screen, nameOf(step));

export function reportsOf(deposit: 'rd' | 'tvh'): Reports {
  const form = `open_${deposit}_deposit`;
  const panel = `${deposit}_deposit_authentication`;
  return {
    form: reporter(form, (step) => `${form}_${step}`),
    panel: reporter(panel, (step) => `${deposit}_authentication_${step}`),
    submitted: [panel, `${deposit}_authentication_submit`],
    refused: [panel, `${deposit}_authentication_failure`],
  };
}

/** The reports on term deposits are older, and not all of one kind. */
const termSteps: Record<string, string> = {
  nomination_facility_yes: 'nomination_facility_yes',
  nomination_facility_no: 'nomination_facility_no',
  nominee_tds_proceed: 'open_domestic_deposit_nominee_proceed',
  confirmation_proceed: 'deposit_confirmation_proceed',
  submit: 'authentication_submit',
  success_nominee_fail: 'deposit_authentication_success_nominee_failure',
};

export const termReports: Reports = {
  form: reporter('open_domestic_deposit', (step) => termSteps[step] ?? `open_domestic_deposit_${step}`),
  panel: reporter('deposit_authentication', (step) => termSteps[step] ?? `deposit_authentication_${step}`),
  submitted: ['deposit_authentication', 'deposit_authentication_submit'],
  refused: ['deposit_authentication', 'deposit_authentication_failure'],
};
