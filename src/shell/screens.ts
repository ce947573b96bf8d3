import { fernlight } from '../runtime/namespace.ts';

/** Opens a screen. The back key leads back to this page. */
export const openScreen = (screen: string): void => fernlight.util.launchScreen(screen, 9);

/** Leads back to a screen, or on to one instead of this page, which drops out of the way back. */
export const returnTo = (screen: string): void => fernlight.util.launchScreen(screen, 10);

/** Opens this page again, as if for the first time. */
export const reopenPage = (): void => returnTo(fernlight.data.scrid);
