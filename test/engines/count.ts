import type { Reporter, Suite } from '@playwright/test/reporter';

/** Says in one plain line how it went. What didn't run has failed. */
export default class Count implements Reporter {
  #suite?: Suite;

  onBegin(_config: unknown, suite: Suite): void {
    this.#suite = suite;
  }

  onEnd(): void {
    const tests = this.#suite?.allTests() ?? [];
    const passed = tests.filter((test) => ['expected', 'flaky'].includes(test.outcome())).length;
    console.log(`${passed} passed, ${tests.length - passed} failed`);
  }
}
