/*
 * Shows and changes a card's channels, such as tills, with their blocks and limits, for use at
 * home or abroad. Selecting a tab sets place and fetches its channels. The handlers then change
 * those objects in memory, mark the change and repaint, until proceed checks the limits and sends
 * them all. Contactless depends on the till: while the till is blocked, contactless is shown and
 * sent as blocked too, without losing its own status. Row numbers are indexes into channels, so
 * the painted order must match.
 */
import {
  type ChangeRequest,
  type Channel,
  type ChannelSettings,
  changeChannelsAbroad,
  changeChannelsAtHome,
  fetchChannels,
} from '../../bank/cards.ts';
import type { Notice } from '../../bank/service.ts';
import { clearList, fillList } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { getObjRowNumber } from '../../runtime/rowIds.ts';
import { rupees, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { reportTap } from '../../shell/analytics.ts';
import { ask, tell } from '../../shell/question.ts';
import { hasChanged, leaveEditing, markChanged } from './editing.ts';
import { abroadTab, homeTab } from './ids.ts';
import { flawOfLimit, movedLimit, paintLimit } from './limitSlider.ts';
import { askAboutCard, cardChangeRequest } from './shared/cardService.ts';
import { currentControl, returnToCardSettings } from './shared/cards.ts';
import { paintCardInHand, paintCardNotice } from './shared/face.ts';

/**
 * What differs between use at home and abroad. The till and contactless values are each one of the
 * entries in deliveryIndex, and lockOf compares channels with them.
 */
interface Place {
  TransactionType: 'D' | 'I';
  /** The channels that depend on it. A card that can't pay at a till can't pay contactless there either. */
  deliveryIndex: string;
  till: string;
  contactless: string;
}

const home: Place = {
  TransactionType: 'D',
  deliveryIndex: '01,02,03,04',
  till: '02',
  contactless: '04',
};
const abroad: Place = {
  TransactionType: 'I',
  deliveryIndex: '11,22,33,44',
  till: '22',
  contactless: '44',
};

const leave = () => leaveEditing(returnToCardSettings);

/**
 * Both orders are among the steps, but each applies only to its own place, so one save sends one
 * of them.
 */
export const { proceed, backPressed } = orderFlow({
  steps: [
    'limits',
    () => {
      reportTap('card_modify_limits_save');
      return areWithin();
    },
    change(changeChannelsAtHome, home),
    change(changeChannelsAbroad, abroad),
    async () => {
      // The changes are saved, so they no longer count as something the customer could lose.
      markChanged(false);
      await finish('PLQ-INFO-001', 'Updated the changes successfully.');
      return false;
    },
  ],
  rows: () => [],
  exit: leave,
  stays: true,
  views: { authorise: { back: leave } },
});

/** The bank has a different name for the change in each place. */
function change(service: typeof changeChannelsAtHome, where: Place) {
  return order(service, {
    // Compared inside a function because the flow is built once, while place changes with the tab.
    only: () => place === where,
    request,
    refused:
      ({ reason }) =>
      () =>
        finish('PLQ-ERROR', reason),
    kind: 'change',
    seenIn: ['your card settings', returnToCardSettings],
  });
}

/** Done or refused, the settings show the bank's current values. */
async function finish(...notice: Notice): Promise<void> {
  await tell(...notice);
  returnToCardSettings();
}

/** Customers must correct the limits that they have set, unless the channel is closed. */
async function areWithin(): Promise<boolean> {
  // Limits that came from the bank and weren't touched are not checked, so they can't block
  // another change.
  for (const channel of channels.filter((one) => hasNewLimit.has(one))) {
    // Present for each of these channels, since onInput writes to this entry before it adds the
    // channel.
    const [limit] = channel.tranM!;
    const flaw = isClosed(channel) ? undefined : flawOfLimit(limit.value, limit.max);
    if (flaw) {
      await tell('PLQ-INFO-001', `${channel.deliveryChannel}: ${flaw}`);
      return false;
    }
  }
  return true;
}

let place = home;
let channels: Channel[] = [];
/**
 * Holds the channel objects themselves, so marks go with the old channels when another tab's
 * answer replaces them.
 */
const hasNewLimit = new WeakSet<Channel>();

export async function showChannelLimits(): Promise<void> {
  paintCardInHand();
  await fetchTransType(document.querySelector('[role=tab][aria-selected=true]')!);
}

/** Shows the bank's values for the selected tab. */
export async function fetchTransType(tab: Element): Promise<void> {
  if (hasChanged() && !(await ask('Do you want discard the changes?'))) {
    // Puts the selection back on the tab whose channels are still shown. At this point place
    // hasn't changed yet.
    showTab(place === abroad ? abroadTab : homeTab);
    return;
  }
  // Has to happen before the new channels are painted, because lockOf treats contactless
  // differently once there is a change.
  markChanged(false);
  place = tab.id === abroadTab ? abroad : home;
  paintCardNotice(currentControl(), place === abroad);
  // Clears the rows before the request, so the other place's channels aren't shown while it runs.
  clearList('transtype');
  const { TransactionType, deliveryIndex } = place;
  const answer = await askAboutCard(fetchChannels, { request: { deliveryIndex }, TransactionType });
  if (!answer) {
    returnToCardSettings();
    return;
  }
  channels = answer.tranList ?? [];
  paint();
}

const isBlocked = ({ dchBlkStatus }: Channel) => dchBlkStatus === '1';

/** Contactless payments are blocked with the till. Returns the till's channel while it blocks this one. */
function lockOf(channel: Channel): Channel | undefined {
  if (channel.deliveryIndex !== place.contactless) return undefined;
  // The bank may hold it open. That stays so until the customer saves a change.
  if (!hasChanged() && !isBlocked(channel)) return undefined;
  // At home, channel 04 gets channel 02 back if 02 is blocked, and undefined if it is open.
  return channels.find((other) => other.deliveryIndex === place.till && isBlocked(other));
}

/** A channel opens automatically with the till, unless the customer has blocked it too. */
const isClosed = (channel: Channel) => isBlocked(channel) || lockOf(channel) !== undefined;

function limitOf(channel: Channel): string {
  const limit = rupees(channel.tranM?.[0]?.value);
  // An open channel shows its limit, or just 'Open' without one. A closed one names the till as
  // the reason if the till locks it, even when it is also blocked itself.
  if (!isClosed(channel)) return limit ? `Up to ${limit}` : 'Open';
  const lock = lockOf(channel);
  return lock ? `Off while ${lock.deliveryChannel} is off` : 'Off';
}

export type ShownChannel = ReturnType<typeof shownChannel>;

const shownChannel = (channel: Channel) => ({
  deliveryChannel: channel.deliveryChannel,
  open: isClosed(channel) ? 'n' : 'y',
  limit: limitOf(channel),
});

function paint(): void {
  fillList('transtype', channels.map(shownChannel));
  channels.forEach((channel, row) => {
    const limit = channel.tranM?.[0];
    if (limit) paintLimit(`tranM_${row}`, limit.value, limit.max);
    const element = document.getElementById(`tranM_${row}`)!.closest('.card-channel')!;
    for (const input of element.querySelectorAll<HTMLInputElement>('.card-limit input')) {
      // Without a limit there is no entry for onInput to write to, so the inputs must stay
      // disabled.
      input.disabled = !limit || isClosed(channel);
    }
    const box = element.querySelector<HTMLInputElement>('[role=switch]')!;
    // While the till is off, contactless can't be switched separately.
    box.disabled = lockOf(channel) !== undefined;
  });
}

export async function toggleBlock(box: HTMLInputElement): Promise<void> {
  const channel = channels[getObjRowNumber(box)];
  const deed = box.checked ? 'enable' : 'disable';
  const question = `Are you sure you want ${deed} the ${channel.deliveryChannel} service for this card?`;
  if (await ask(question)) {
    // The switch shows that a channel is open, while the status says that it is blocked, so the
    // values are reversed.
    channel.dchBlkStatus = box.checked ? '0' : '1';
    countLimit(channel);
    // Marked before the repaint, so that blocking the till locks contactless at once.
    markChanged();
  }
  // Runs after a refusal as well, which puts the switch back to the channel's unchanged status.
  paint();
}

export function toggleLimit(opener: HTMLElement): void {
  const channel = channels[getObjRowNumber(opener)];
  const limit = opener.closest('.card-channel')!.querySelector('.card-channel-limit')!;
  // toggle returns true when the class was added, which means the limit is now hidden, hence the
  // negation.
  opener.ariaExpanded = String(!limit.classList.toggle('dispnone'));
  countLimit(channel);
  if (!isBlocked(channel)) return;
  markChanged();
  paint();
}

/** A blocked channel's limit has no effect. */
function countLimit(channel: Channel): void {
  // Looks at the channel's own block only, not at a lock by the till.
  channel.statusDc = isBlocked(channel) ? '0' : '1';
}

export function onInput(control: HTMLInputElement): void {
  const channel = channels[getObjRowNumber(control)];
  // The slider and the typed field both arrive here, and movedLimit gives the new value for
  // either.
  channel.tranM![0].value = movedLimit(control);
  hasNewLimit.add(channel);
  countLimit(channel);
  markChanged();
  paint();
}

function request(): { Request: { DCMRequest: ChangeRequest<ChannelSettings> } } | undefined {
  const control = currentControl();
  // A locked contactless channel goes out as blocked, but its own status in channels stays as it
  // is. After a change, with the till at '1' and contactless at '0', both are sent as '1'. If the
  // till is opened again before saving, contactless is sent as '0'.
  const DCMRequest = cardChangeRequest<ChannelSettings>('DBC_EditTransType', {
    tranList: channels.map((channel) => ({
      ...channel,
      ...(lockOf(channel) && { dchBlkStatus: '1' }),
      tranM: channel.tranM?.map((limit) => ({
        ...limit,
        value: withoutCommas(limit.value),
        max: withoutCommas(limit.max),
      })),
    })),
    ...(control && { ncFlag: control.ncFlag, stat: control.stat === '1' ? '1' : '0', cnid: control.cnid }),
  });
  // Gives undefined when no change request could be made.
  return DCMRequest && { Request: { DCMRequest } };
}
