import { fetchRewardsPage, fetchRewardsToken } from '../../bank/offers.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isIOS } from '../../shell/device/device.ts';
import { openPartnerPage } from '../../shell/partners/openPage.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { ownMobile } from '../../shell/requests/identifiers.ts';

async function callLoyltyWrapper(): Promise<void> {
  const request = { InterfaceId: 'LoyltyRewardz_RequestToken' } as const;
  const reply = await callBank(fetchRewardsToken, { LoyltyRequest: request });
  if (!reply) return;
  await callLoyltyUserAPI(reply.Response?.[0].Data?.access_token);
}

async function callLoyltyUserAPI(ACCESS_TOKEN = ''): Promise<void> {
  const { eMail, custId } = Qzr.custDetails;
  const reply = await callBank(fetchRewardsPage, {
    LoyltyRequest: {
      InterfaceId: 'LoyltyRewardz_ValidateCustomer',
      EMAIL_ID: eMail,
      MOB_NO: ownMobile(),
      USER_ID: custId,
      ACCESS_TOKEN,
    },
  });
  if (!reply) return;
  const { sso_token = '', sso_url = '' } = reply.Response?.[0].Data ?? {};
  await launchLoyltyWebView(sso_token, sso_url);
}

async function launchLoyltyWebView(token: string, address: string): Promise<void> {
  // An iPhone shows one page at a time.
  if (isIOS()) fernlight.plugin.closeWebview();
  await openPartnerPage({
    address: address && `${address}?sso_token=${token}`,
    title: 'Zerin Rewards',
    reports: 'fernlight.app.fnSuccess',
  });
}

publish(fernlight.app, { callLoyltyWrapper });
