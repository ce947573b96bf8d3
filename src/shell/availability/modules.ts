import { checkFeature, listBadges } from '../../bank/dashboard.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../analytics.ts';
import { openScreen } from '../navigation/screens.ts';
import { callBank } from '../requests/callBank.ts';

/** A feature that the bank is asked about at the moment when the customer opens it. */
interface Module {
  /** Screen and event that are reported first. */
  event?: [screen: string, event: string];
  open: () => void;
}

const modules = new Map<string, Module>();

/** Offers features of an area under the names by which the bank opens and closes them. */
export function offerModules(rows: Record<string, Module>): void {
  for (const [name, module] of Object.entries(rows)) modules.set(name, module);
}

function report([screen, event]: [string, string]): void {
  reportStep(screen, event);
}

/** Opens a module if the bank has it open at this moment; otherwise the customer is told why not. */
export async function BlockoutCheck(name: string): Promise<void> {
  const module = modules.get(name);
  if (module?.event) report(module.event);
  const request = { BlockOutCheckReq: { Module: name } };
  const isOpen = await callBank(checkFeature, request, { callId: name });
  if (isOpen) module?.open();
}

let newEntries: string[] = [];

/** What the bank calls new in the menu that has opened last: its titles, in capitals. */
export const newInMenu = (): string[] => newEntries;

/** Opens a menu with its new entries marked. Without an answer it opens unmarked. */
export async function openMenuWithNews(Type: 'DEPOSIT' | 'SERVICE_REQUEST', menu: ScreenId): Promise<void> {
  const name = Type === 'DEPOSIT' ? 'deposits' : 'service_request';
  report([name, `${name}_click`]);
  const request = { ModuleNewBadgeInitReq: { Type } };
  const reply = await callBank(listBadges, request, { callId: menu, silent: true });
  newEntries = (reply?.ModuleNewBadgeInitRes.response ?? []).map(({ NewBadge }) => NewBadge);
  openScreen(menu);
}

publish(fernlight.app.common, { BlockoutCheck, InitModuleBadge: openMenuWithNews });
