import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';

/** The select boxes of a table; the first one stands for all. */
function boxesOf(table: string): HTMLInputElement[] {
  return [...(document.getElementById(table)?.querySelectorAll<HTMLInputElement>('.group-checkable') ?? [])];
}

/** Gives the select boxes of the shown rows the state of the first one. */
function selectAll(table: string): void {
  if (runHook(fernlight.app, 'preSelectAll', table)) {
    const [first, ...others] = boxesOf(table);
    for (const box of others) {
      if (!box.closest('.dispnone, .viewhidden')) box.checked = first.checked;
    }
  }
  runHook(fernlight.app, 'postSelectAll', table);
}

/** Turns every select box to the opposite of the first one. */
function unSelectAll(table: string): void {
  if (runHook(fernlight.app, 'preUnSelectAll', table)) {
    const boxes = boxesOf(table);
    const state = !boxes[0]?.checked;
    for (const box of boxes) box.checked = state;
  }
  runHook(fernlight.app, 'postUnSelectAll', table);
}

const util = { selectAll, unSelectAll };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
