/*
 * Shows the bank's offers on the login screen and opens what a customer taps there: an offer, or
 * the bank's chat. An offer opens only by way of `throughGate`, while the chat goes straight to
 * the phone.
 */
import { askPhone } from '../../../bridge/askPhone.ts';
import { openPromotion, showPromotions } from '../../../kit/promotions/row.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { tell } from '../../../shell/question.ts';
import { throughGate } from './gate.ts';

/** Fills the row of offers from the reply to the app-version check. */
export function showLoginOffers(): void {
  void showPromotions(Qzr.promotions.PromoResult?.promo2Arry, 'PROMO2');
}

/**
 * Runs on a tap on an offer. The gate decides whether `openPromotion` gets to run.
 */
export function PromotionDetails(promotion: Element): void {
  void throughGate(() => openPromotion(promotion));
}

/** The bank also answers in a chat. */
export async function openwhatsapp(): Promise<void> {
  reportStep('pre_login_whatsapp_click');
  const request = { phoneNumber: WhatsappBankingNumber, text: WhatsappBankingText };
  const { ok } = await askPhone('openWhatsAppWindow', request);
  // Without `ok` from the phone no chat has opened, so the customer is told.
  if (!ok) await tell('PLQ-ERROR', 'Please try again later');
}

publish(fernlight.app, { Login: { PromotionDetails }, openwhatsapp, setPromoImage: showLoginOffers });
