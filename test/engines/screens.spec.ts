/*
 * Opens the screens of an area one after another on a single phone and gathers what is wrong with
 * them. There is one test for each area, and its screens share one login, so whatever a screen
 * leaves behind is there for the next. Each fault is noted with its screen's id and judged only at
 * the end, so a bad screen doesn't hide those after it.
 */
import { setTimeout } from 'node:timers/promises';
import { areas, isBeforeLogin, openersOf } from '../areas.ts';
import { demoUser, expect } from '../desk.ts';
import type { Hands } from './hands.ts';
import { answerMessage, findFaults, hearErrors, whyBusy } from './inPage.ts';
import { logIn, test } from './phone.ts';

for (const [area, ids] of areas) {
  test(`the screens of ${area} can be read and reached`, async ({ openPhone }) => {
    // The time grows with the area: six screens get 90 seconds.
    test.setTimeout(30_000 + ids.length * 10_000);
    const openers = await openersOf(area);
    const hands = await openPhone(demoUser);
    if (!isBeforeLogin(area)) await logIn(hands);
    // A screen may show what the bank has said about this version.
    await hands.until(() => isAppVersionCheckDone || 'The bank says nothing about this version');
    const faults: string[] = [];
    for (const id of ids) {
      await hands.run(hearErrors);
      const given = openers[id] && (await hands.run(openers[id]));
      await hands.run(({ screen, what }) => fernlight.util.launchScreen(screen, 9, what), {
        screen: id,
        what: given,
      });
      // Messages that the screen shows first are checked too.
      do {
        await hands.until(() => whyBusy() || true);
        const found = await lastingFaults(hands);
        faults.push(...found.map((fault) => `${id}: ${fault}`));
      } while (await hands.run(answerMessage));
      faults.push(...(await hands.run(() => errors)).map((error) => `${id}: ${error}`));
    }
    expect(faults).toEqual([]);
  });
}

/** Something that is still moving may cover the rest for a moment. */
async function lastingFaults(hands: Hands): Promise<string[]> {
  // A fault counts only if it outlasts three seconds of looking every 200 ms; a look that finds
  // nothing ends the wait at once.
  for (const end = Date.now() + 3000; ; await setTimeout(200)) {
    const found = await hands.run(findFaults);
    if (found.length === 0 || Date.now() > end) return found;
  }
}
