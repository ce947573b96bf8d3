import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';

/** Writes where the customer is in a list or in the records of a form, if the page has a place for it. */
function setContainerCounters(id: string): void {
  const { app, data } = fernlight;
  const container = data.scrmetadata.containersmap[id];
  const { multirec, currpage, totalpages, pagerows, currrec, totalrecs, paginationstyle } = container;
  const isWanted = runHook(app, 'preSetContainerCounters', id);
  if (paginationstyle === 'PAGE2') data.showPageStyle2Controls(id);
  if (isWanted) {
    const counters: [string, number][] =
      multirec === 'Y'
        ? [
            ['cp', currpage],
            ['tp', totalpages],
            ['pr', pagerows],
          ]
        : [
            ['cr', currrec + 1],
            ['tr', totalrecs],
          ];
    for (const [name, value] of counters) data.setElemValue(`fgp_${id}_${name}`, value);
  }
  runHook(app, 'postSetContainerCounters', id);
}

const buttons = [1, 2, 3, 4, 5];

/** Lays out the five numbered page buttons. Beyond page five their window ends at the current page. */
function showPageStyle2Controls(id: string): void {
  const { data, util } = fernlight;
  const { currpage, totalpages } = data.scrmetadata.containersmap[id];
  const button = (name: number | string) => `fgp_${id}_${name}_btn`;
  const offset = Math.max(0, currpage - 5);
  const active = Math.min(currpage, 5);
  for (const number of buttons) {
    const isShown = number <= totalpages && currpage <= totalpages;
    util[isShown ? 'show' : 'hide'](button(number));
    if (isShown) data.setElemValue(button(number), number + offset);
    document.getElementById(button(number))?.classList.toggle('active', number === active);
  }
  for (const name of ['first', 'prev', 'next', 'last']) util[totalpages > 0 ? 'show' : 'hide'](button(name));
}

const data = { setContainerCounters, showPageStyle2Controls };
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
