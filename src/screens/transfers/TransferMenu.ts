import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

export const backPressed = wayBack();

export const openScreen = (screen: string): void => fernlight.util.launchScreen(screen, 9);
