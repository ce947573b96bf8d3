import { fernlight, publish } from '../../runtime/namespace.ts';

/** The directions of `launchScreen`. Containers and links know them as the numbers of its animations. */
export const forward = 9;
export const back = 10;

/** Whether a name from outside is that of a screen. */
export const isScreen = (name: string): name is ScreenId => Boolean(fernlight.util.getLayout(name));

/** Opens a screen. The back key leads back to this page. */
export const openScreen = (screen: ScreenId): void => fernlight.util.launchScreen(screen, forward);

/** Leads back to a screen, or on to one instead of this page, which drops out of the way back. */
export const returnTo = (screen: ScreenId): void => fernlight.util.launchScreen(screen, back);

/** Opens this page again, as if for the first time. */
export const reopenPage = (): void => returnTo(fernlight.data.scrid);

// Pages run it by this name.
publish(fernlight.app.upicommon, { openScreen });
