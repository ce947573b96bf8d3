/*
 * Builds the app fields of a request, reading the version at each call.
 */
import type { ThisApp } from '../../../bank/trains.ts';
import { fernlight } from '../../../runtime/namespace.ts';

export const thisApp = (): ThisApp => ({ newApp: 'Y', appVersion: fernlight.plugin.getAppversion() });
