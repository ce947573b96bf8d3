import { makeCarousel } from '../kit/carousel/carousel';
import { fernlight } from '../runtime/namespace';

/** For pages that mark up cards themselves: starts their carousels. */
fernlight.app.load_ScreenName = (): void => {
  for (const box of document.querySelectorAll<HTMLElement>('.cover-flow')) makeCarousel(box);
};
