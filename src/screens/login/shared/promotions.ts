import { askPhone } from '../../../bridge/askPhone';
import { openPromotion, showPromotions } from '../../../kit/promotions/row';
import { fernlight, publish } from '../../../runtime/namespace';
import type { Promotion } from '../../../shell/promotions/pictures';
import { tell } from '../../../shell/question';
import { throughGate } from './gate';
import { publishLogin } from './operations';

/** Fills the row of offers with what came with the app-version check. */
function promotionSlider_login(reply?: { promo2Arry?: Promotion[] }): void {
  void showPromotions(reply?.promo2Arry, 'PROMO2');
}

function setPromoImage(): void {
  promotionSlider_login(Qzr.promotions.PromoResult);
}

function PromotionDetails(promotion: Element): void {
  throughGate(() => openPromotion(promotion));
}

/** The bank also answers in a chat. */
async function openwhatsapp(): Promise<void> {
  fernlight.app.common.setGACustEvntScr('pre_login_whatsapp_click', 'pre_login_whatsapp_click');
  const request = { phoneNumber: WhatsappBankingNumber, text: WhatsappBankingText };
  const { ok } = await askPhone('openWhatsAppWindow', request);
  if (!ok) await tell('PLQ-ERROR', 'Please try again later');
}

publishLogin({ setPromoImage, PromotionDetails });
const app = { promotionSlider_login, openwhatsapp };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace' {
  interface App extends Published {}
}
