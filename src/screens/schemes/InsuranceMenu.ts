import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { isSafeAddress } from '../../shell/addresses.ts';
import { leaveForBrowser } from '../../shell/partners/openPage.ts';

/** A partner that insures customers of the bank. */
export interface Insurer {
  Subcategory: string;
  logoUrl: string;
  /** Empty or "#" while he has no page. */
  siteUrl: string;
}

/** The menu that has led here: those of customers who are logged in, or the one before login. */
const opener = fernlight.data.prevscrid;

export function InsuranceMenu_Shown(): void {
  const insurers = (Qzr.Insurance ?? []) as Insurer[];
  fillList(
    'insurers',
    insurers.map((insurer) => ({
      ...insurer,
      logoUrl: isSafeAddress(insurer.logoUrl) ? insurer.logoUrl : '',
      standing: hasPage(insurer) ? '' : 'Not open yet',
    })),
  );
}

const hasPage = ({ siteUrl }: Partial<Insurer>): boolean => Boolean(siteUrl) && siteUrl !== '#';

export async function onClickInsurance(row: Element): Promise<void> {
  const insurer = recordOf<Partial<Insurer> | null>(row);
  if (!insurer || !hasPage(insurer)) return;
  await leaveForBrowser(insurer.siteUrl, {
    question: 'You will be re-directed to a partner web page confirm to proceed',
  });
}

export const backPressed = wayBack(() => {
  if (Qzr.UPIDetails?.isIntentLaunch) leaveTo({ screen: 'UPI_PaymentDetails' });
  else if (['LandingPage', 'SecuritySchema'].includes(opener)) leaveTo({ screen: opener });
  else leaveTo({ screen: isLoggedIn() ? 'LandingPage' : 'ContactUs_New' });
});
