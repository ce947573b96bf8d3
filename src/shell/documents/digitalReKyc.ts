import { fernlight, publish } from '../../runtime/namespace';
import { callBank } from '../callBank';
import { belongsTo } from '../owners';

declare global {
  /** What the bank knows of the customer whose KYC is renewed. */
  // biome-ignore lint/suspicious/noExplicitAny: the renewal's screen reads it.
  var Cust_ReKYCDetails: any;
}
belongsTo('customer', { globals: () => ({ Cust_ReKYCDetails: undefined }) });

/** Starts the renewal of the customer's KYC with his Aadhaar number. Answers whether it has begun. */
async function Digital_RekycInitCall(): Promise<boolean> {
  const service = 'DigitalReKYCInitCall';
  const details = await callBank(
    service,
    { type: 'init' },
    {
      paint: true,
      result: { node: 'DigitalRekycInitRes', otherCode: 'error' },
      failure: { otherStatus: ['QZR-LOGIN-TECH'] },
    },
  );
  if (!details) return false;
  globalThis.Cust_ReKYCDetails = details;
  fernlight.util.launchScreen('Digital_ReKYC', 9);
  return true;
}

/** The dashboard's reminder of a KYC that isn't complete. */
function reKycAlertHeaderShow(reply?: { reKycHeaderView?: string }): void {
  const isHidden = reply?.reKycHeaderView === 'N';
  document.getElementById('Complete_KYC_main_div')?.classList.toggle('dispnone', isHidden);
}

const app = { Digital_RekycInitCall };
const common = { reKycAlertHeaderShow };
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../runtime/namespace' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
