import { setTimeout } from 'node:timers/promises';
import { transformSync } from 'esbuild';
import { scriptTarget } from '../../tools/build/oldestWebViews.ts';
import type { Engine } from './engine.ts';
import * as inPage from './inPage.ts';

/** What a customer does with a phone, in any engine. Controls are named by their visible text, or as '#id'. */
export class Hands {
  readonly #engine: Engine;

  constructor(engine: Engine) {
    this.#engine = engine;
  }

  /** Runs a function in the page, beside those of `inPage`. */
  async run<Value, Values extends unknown[]>(
    script: (...values: Values) => Value,
    ...values: Values
  ): Promise<Value> {
    const call = `(${script})(${values.map((value) => JSON.stringify(value)).join(', ')})`;
    const { code } = transformSync(`${Object.values(inPage).join('\n')}\nanswer = ${call}`, scriptTarget);
    return (await this.#engine.run(`(() => { let answer;\n${code}\nreturn answer; })()`)) as Value;
  }

  /** Asks the page until it returns a value. A text says why there is none yet. */
  async until<Value, Values extends unknown[]>(
    script: (...values: Values) => Value | string,
    ...values: Values
  ): Promise<Exclude<Value, string>> {
    // The longest wait is for the SMS that proves a number.
    for (const end = Date.now() + 40_000; ; await setTimeout(50)) {
      const answer = await this.run(script, ...values);
      if (typeof answer !== 'string') return answer as Exclude<Value, string>;
      if (Date.now() > end) throw new Error(answer);
    }
  }

  async tap(control: string): Promise<void> {
    // A finger waits until the control stands still.
    for (let last = ''; ; await setTimeout(100)) {
      const [x, y] = await this.until(inPage.findPlace, control);
      if (last === `${x} ${y}`) return this.#engine.tap(x, y);
      last = `${x} ${y}`;
    }
  }

  type(text: string): Promise<void> {
    return this.#engine.type(text);
  }

  /** Taps the control and types. */
  async fill(control: string, text: string): Promise<void> {
    await this.tap(control);
    await this.type(text);
  }

  /** Chooses from a native list. */
  async choose(control: string, option: string): Promise<void> {
    await this.until(inPage.chooseOption, control, option);
  }

  /** Waits until the text can be read. */
  async read(text: string): Promise<void> {
    await this.until(inPage.findText, text);
  }
}
