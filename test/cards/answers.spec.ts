/*
 * Passes ready-made answers to readOutcome without a page: code 00 is a success, while 01 or a
 * bare error text is a failure with the bank's reason.
 */
import { expect, test } from '@playwright/test';
import { changeChannelsAtHome } from '../../src/bank/cards.ts';
import { type Outcome, readOutcome } from '../../src/kit/authorise/outcome.ts';

test('a card that the service could not read keeps its limits, and an empty answer proves nothing', () => {
  const entry = (rc: string, desc?: string) => ({ DCMResponse: { Response: { rc, desc } } });
  const cases: [answer: object, outcome?: Partial<Outcome>][] = [
    [entry('00'), { verdict: 'success' }],
    [entry('01', 'Not today.'), { verdict: 'failure', reason: 'Not today.' }],
    [{ error: 'Not today.' }, { verdict: 'failure', reason: 'Not today.' }],
    [{ error: '' }],
  ];
  for (const [answer, outcome] of cases) {
    // The spread adds the kind to a copy and leaves the shared changeChannelsAtHome as it is.
    const read = readOutcome(answer, { ...changeChannelsAtHome, kind: 'change' });
    if (outcome) expect(read).toMatchObject(outcome);
    else expect(read).toBeUndefined();
  }
});
