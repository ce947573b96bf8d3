import { guarded } from '../runtime/hooks.ts';
import { fernlight, publish, publishGlobals } from '../runtime/namespace.ts';
import { isNull } from '../runtime/values.ts';

/** Sends one report. Nobody waits for an answer, and a failure never reaches the customer. */
function report(kind: string, request: object): void {
  guarded('analytics', () =>
    fernlight.plugin.nativeServiceExt({
      ...request,
      successCallback: `fernlight.app.common.${kind}Success`,
      failureCallback: `fernlight.app.common.${kind}Failure`,
    }),
  );
}

/**
 * Reports a step of the customer and its screen, which have one name unless given. Returns true, so that it can be a
 * step of an order.
 */
export function reportStep(screen: string, event = screen): true {
  fernlight.app.common.setGACustEvntScr(screen, event);
  return true;
}

export function reportTap(name: string): true {
  return reportStep(name, `${name}_click`);
}

function setGACustEvntScr(screenName: string, eventName: string): void {
  if (isNull(screenName) || isNull(eventName)) return;
  guarded('analytics', () => {
    const [event, screen] = [eventName, screenName].map(eventNameFormatString);
    report('setGACustEvnt', { action: 'GA_EVENTS', event });
    setGATrackScreen(screen);
  });
}

function setGATrackScreen(screenName: string): void {
  if (isNull(screenName)) return;
  const trackData = {
    SCREEN_NAME: screenName,
    SCREEN_CLASS: '',
    TOPIC: '',
    screen_name: screenName,
    page_title: screenName,
  };
  report('setGATrackScreen', { action: 'GA_EVENTS', event: 'screen_view', trackData });
}

export function setGAUserID(userId: string): void {
  if (!isNull(userId)) report('setGAUserID', { action: 'GA_USER_ID', userId });
}

function setGAUserProp(userPropertyKey: string, userPropertyValue: string): void {
  if (isNull(userPropertyKey) || isNull(userPropertyValue)) return;
  report('setGAUserProp', { action: 'GA_USER_PROPS', userPropertyKey, userPropertyValue });
}

/** Names of events and screens: lower case, with underscores instead of anything but letters and digits. */
function eventNameFormatString(name: string): string {
  return name.toLowerCase().replace(/[^a-z0-9]+/g, '_');
}

publish(fernlight.app.common, {
  setGACustEvntScr,
  setGATrackScreen,
  setGAUserID,
  setGAUserProp,
});
publishGlobals({ eventNameFormatString });
