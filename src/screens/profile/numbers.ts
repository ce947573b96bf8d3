import { verifyOtp } from '../../kit/otpSheet/otp.ts';
import { defineRequestOtp } from '../../kit/serviceRequest/requestOtp.ts';
import { paintHiddenNumber } from '../../kit/summary/hiddenNumber.ts';
import { reportStep } from '../../shell/analytics.ts';
import { formatCkyc } from '../../shell/users/demographics.ts';
import { type HiddenNumber, hiddenNumbers } from './numberIds.ts';

interface Shown {
  purpose: string;
  /** Start of the names of the analytics events. */
  event: string;
  viewed: string;
  whole(): string;
  masked(): string;
}

const numbers: Record<HiddenNumber, Shown> = {
  CKYC: {
    purpose: 'CKYC',
    event: 'ckyc',
    viewed: 'ckyc_display_view_click',
    whole: () => Qzr.custDemographics.CKYC_NO ?? '',
    masked: () => formatCkyc(Qzr.custDemographics.CKYC_NO),
  },
  Aadhar: {
    purpose: 'AADHARDISPLAY',
    event: 'aadhar',
    viewed: 'aadhar_display_click',
    // Some systems of the bank only have the masked number.
    whole() {
      const { AADHAR_NUMBER: number = '' } = Qzr.custDemographics;
      return /x/i.test(number) ? '' : number;
    },
    masked: () => Qzr.custDemographics.MASKED_AADHAR_NUMBER ?? '',
  },
};

/** The number that the customer asked for last. */
let asked: HiddenNumber = 'CKYC';

function paint(kind: HiddenNumber, isWhole: boolean): void {
  const { whole, masked } = numbers[kind];
  paintHiddenNumber(hiddenNumbers[kind], { whole: whole(), masked: masked() }, isWhole);
}

/** Shows the bank's numbers, partly hidden. */
export function paintNumbers(): void {
  paint('CKYC', false);
  paint('Aadhar', false);
}

export async function opentoggle(kind: HiddenNumber): Promise<void> {
  asked = kind;
  const { purpose, event, viewed } = numbers[kind];
  reportStep(`${event}_display_click`, viewed);
  const askOtp = defineRequestOtp('profileNumber', (isAccepted) =>
    reportStep(`${event}_2fa_${isAccepted ? 'success' : 'failure'}`),
  );
  if (await askOtp(purpose)) paint(kind, true);
}

export const closetoggle = (kind: HiddenNumber): void => paint(kind, false);

export function validateOTP(): void {
  reportStep(`${numbers[asked].event}_display_submit`);
  verifyOtp();
}
