import { fernlight, publish } from '../../runtime/namespace.ts';
import { revealApp } from '../../runtime/reveal.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { reportStep } from '../../shell/analytics.ts';
import { endBusy } from '../../shell/busy.ts';
import { isLoggingIn } from '../../shell/credentials/requestLogin.ts';
import { keepPictures, withKeptPictures } from '../../shell/links/promotionPictures.ts';
import { pageReactions } from '../../shell/navigation/reactions.ts';
import { type Carousel, makeCarousel } from '../carousel/carousel.ts';

/** The login screen doesn't wait longer than this for the pictures. */
const loginPatience = 2000;

let showing: Promise<void> | undefined;
let slides: Carousel | undefined;
let goOn: () => void = () => {};

/**
 * Shows the promotions that the app-version check or the first screen has fetched, once in a run. Ends when
 * the customer has seen or skipped them, and at once when there are none.
 */
export async function showPromotionsAtStart(): Promise<void> {
  if (Qzr.promotions.promo1Arry?.length) showing ??= show();
  await showing;
}

export async function showPromotionsAtLogin(): Promise<void> {
  if (Qzr.promotions.promo1Arry?.length) showing ??= show(loginPatience);
  await showing;
  if (Qzr.promotions.promo1Arry?.length && !showing) return;
  Qzr.promotions.loginpromotionCompleted = true;
  // The login screen shows its own row after these.
  pageReactions().promotionsOver?.();
}

async function show(patience = Number.POSITIVE_INFINITY): Promise<void> {
  const { data } = fernlight;
  const { promo1Arry: promotions = [] } = Qzr.promotions;
  const start = Date.now();
  const asTheyCame = { shown: promotions, missing: [] };
  const { shown, missing } = await withKeptPictures(promotions, 'image').catch(() => asTheyCame);
  const elapsed = Date.now() - start;
  const page = document.querySelector<HTMLElement>(`#scr_${data.scrid}_main #promotion_slides`);
  // The login screen is still loading, and asks again when it is ready.
  if (!page) showing = undefined;
  // Nothing comes between customers and their login.
  if (!page || isLoggedIn() || isLoggingIn() || isPinBegun()) return;
  if (elapsed > patience) {
    console.info(`Promo skipped due to timeout on Login screen. Elapsed: ${elapsed}ms`);
    return;
  }
  data.scrdata.PromoLogin = shown;
  data.loadData('PromoLogin');
  page.classList.remove('dispnone');
  const uncover = cover(page);
  replaceFailedPictures(page, 'promo_signup.jpg');
  slides = await makeCarousel(page.querySelector<HTMLElement>('.listcontainer')!);
  Qzr.promotions.IsSkip = false;
  Qzr.promotions.Isloaded = true;
  endBusy();
  revealApp();
  void keepPictures(missing, 'image');
  // A link can lead the customer away, which ends them too.
  const leaving = new MutationObserver(() => {
    if (!page.isConnected) goOn();
  });
  await new Promise<void>((resolve) => {
    goOn = resolve;
    leaving.observe(document.body, { childList: true, subtree: true });
  });
  leaving.disconnect();
  page.classList.add('dispnone');
  uncover();
}

const isPinBegun = (): boolean =>
  [...document.querySelectorAll<HTMLInputElement>('.pin-boxes input')].some(({ value }) => value !== '');

/** Makes everything behind the promotions unreachable. Returns a function that gives the page back. */
function cover(slides: HTMLElement): () => void {
  const before = document.activeElement as HTMLElement | null;
  const covered: HTMLElement[] = [];
  for (let part: HTMLElement | null = slides; part && !part.matches('.rolepage'); part = part.parentElement) {
    const others = part.parentElement?.querySelectorAll<HTMLElement>(':scope > :not(dialog)') ?? [];
    covered.push(...[...others].filter((other) => other !== part && !other.inert));
  }
  for (const part of covered) part.inert = true;
  slides.tabIndex = -1;
  slides.focus();
  return () => {
    for (const part of covered) part.inert = false;
    before?.focus();
  };
}

/** Replaces the bank's pictures that can't be loaded with one of the theme. */
export function replaceFailedPictures(box: HTMLElement, fileName: string): void {
  for (const picture of box.querySelectorAll('img')) {
    picture.onerror = () => {
      picture.onerror = null;
      picture.src = fernlight.plugin.image(fileName);
      picture.alt = 'noimage';
    };
  }
}

export function nextPromo(): void {
  reportStep('promo1_next_click');
  if (!slides || slides.isEnd) goOn();
  else slides.slideNext();
}

export function skipPromotions(): void {
  reportStep('promo1_skip_click');
  Qzr.promotions.IsSkip = true;
  goOn();
}

publish(fernlight.app, { nextPromo, skipPromotions });
publish(fernlight.app.common, {
  loadSlider: showPromotionsAtStart,
  loadSliderforLogin: showPromotionsAtLogin,
});
