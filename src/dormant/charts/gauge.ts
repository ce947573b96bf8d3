/*
 * Reads a gauge's values and draws it, either in a container of its own or in place of an element.
 * `prepareGuage` puts fresh data into the shared `fernlight.guage`, a method chosen by the gauge's
 * type fills it, and `renderGuage` passes it to a new `Drawing`. The steps depend on those shared
 * fields, so their order counts. One hook runs when the data is ready, another when the drawing
 * exists but is still empty.
 */
import type { Container } from '../../runtime/definition.ts';
import { runHook } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { update } from '../../runtime/update.ts';
import { heightOf, showDrawing } from './chart.ts';
import { type ChartData, Drawing, drawingOf } from './drawing.ts';
import { convertAmt, getVal } from './records.ts';

interface GaugeContainer extends Container {
  guagetype: string;
  height?: string;
  caption?: string;
  lowerlimit?: string;
  upperlimit?: string;
  numberprefix?: string;
  numbersuffix?: string;
  editmode?: string;
  /** Colour bands. */
  guageminrange?: string[];
  guagemaxrange?: string[];
  guagerangecolor?: string[];
  /** For each value its node, field and type. */
  gaugevaluenode: string[];
  gaugevalueelement: string[];
  gaugevaluetype: string[];
  gaugetargetnode?: string;
  gaugetargetelement?: string;
  gaugetargettype?: string;
}

type Model = 'SG' | 'MG' | 'CG';

const guagedetails: Record<string, Model> = {
  ANGULARGAUGE: 'SG',
  BULB: 'SG',
  CYLINDER: 'CG',
  HLED: 'SG',
  HLINEARGAUGE: 'SG',
  THERMOMETER: 'CG',
  VLED: 'SG',
  HBULLET: 'MG',
  VBULLET: 'MG',
};

function prepareGuage(container: Container): void {
  const { guage } = fernlight;
  const gauge = container as GaugeContainer;
  const { guagetype, id, caption, lowerlimit, upperlimit, numberprefix, numbersuffix } = gauge;
  // A new object for each gauge keeps out the values and bands of the one before. It must be in
  // place before `getGuageData`, whose methods add to it.
  guage.guagedata = { chart: { caption, lowerlimit, upperlimit, numberprefix, numbersuffix } };
  update(guage, { guagetype, containerid: id, height: heightOf(gauge) });
  guage.getGuageData(gauge);
  runHook(guage, 'manipulateguage');
  guage.renderGuage();
}

function getGuageData(gauge: GaugeContainer): void {
  // The model completes the method's name: HBULLET has 'MG' and runs `prepareGuageMG`. Unlisted
  // types run `prepareGuageCG`, which sets a value without colour bands.
  fernlight.guage[`prepareGuage${guagedetails[gauge.guagetype] ?? 'CG'}`](gauge);
}

/** The gauge's values, and for a bullet its targets. */
function prepareDataset(gauge: GaugeContainer): { values: unknown[]; targets: unknown[] } {
  const { data, guage } = fernlight;
  const { gaugevaluenode, gaugevalueelement, gaugevaluetype, gaugetargetnode } = gauge;
  // The three lists belong together by index, and each value comes from record 0 of its node.
  const values = gaugevaluenode.map((node, index) =>
    guage.getVal(data.getDataPointer(node, 0), gaugevalueelement[index], gaugevaluetype[index]),
  );
  // Only 'MG' types with a target node have targets, one for each record; for the others the
  // length is 0 and nothing is read.
  const hasTargets = guagedetails[gauge.guagetype] === 'MG' && gaugetargetnode;
  const targets = Array.from({ length: hasTargets ? data.getNoOfRecs(gaugetargetnode) : 0 }, (_, record) =>
    guage.getVal(
      data.getDataPointer(gaugetargetnode!, record),
      gauge.gaugetargetelement!,
      gauge.gaugetargettype!,
    ),
  );
  return { values, targets };
}

function addColorBands({ guageminrange, guagemaxrange, guagerangecolor }: GaugeContainer): void {
  // The upper limits decide how many bands there are. Upper limits 40 and 80 with a single lower
  // limit 0 give one band from 0 to 40 and one to 80 without a lower limit; with no upper limits
  // the list is empty.
  const color = (guagemaxrange ?? []).map((maxvalue, index) => ({
    minvalue: guageminrange?.[index],
    maxvalue,
    code: guagerangecolor?.[index],
  }));
  fernlight.guage.guagedata.colorrange = { color };
}

function prepareGuageSG(gauge: GaugeContainer): void {
  const { guagedata, prepareDataset } = fernlight.guage;
  const { values } = prepareDataset(gauge);
  guagedata.chart.editmode = gauge.editmode;
  addColorBands(gauge);
  const named = (name: string) => values.map((value, index) => ({ id: name + index, value }));
  // Two types keep all their values, with ids such as Dial0 and Dial1. The others hold one and
  // take the last, which is undefined if there are none.
  if (gauge.guagetype === 'ANGULARGAUGE') guagedata.dials = { dial: named('Dial') };
  else if (gauge.guagetype === 'HLINEARGAUGE') {
    guagedata.chart.pointerontop = '1';
    guagedata.pointers = { pointer: named('Pointer') };
  } else guagedata.value = values.at(-1);
}

function prepareGuageMG(gauge: GaugeContainer): void {
  const { guagedata, prepareDataset } = fernlight.guage;
  const { values, targets } = prepareDataset(gauge);
  addColorBands(gauge);
  update(guagedata, { value: values.at(-1), target: targets.at(-1) });
}

function prepareGuageCG(gauge: GaugeContainer): void {
  const { guagedata, prepareDataset } = fernlight.guage;
  guagedata.value = prepareDataset(gauge).values.at(-1);
}

/** A gauge is a container of its own, or replaces an element. */
function renderGuage(): void {
  const { guage } = fernlight;
  const { guagetype, guagedata, containerid, height } = guage;
  const ownPlace = `fgp_${containerid}_guage`;
  const isContainer = document.getElementById(ownPlace) !== null;
  // A gauge that replaces an element is registered under a separate id, "balance_element" for the
  // element balance, but drawn into the element itself, whose content it replaces.
  const id = isContainer ? containerid : `${containerid}_element`;
  drawingOf(id)?.dispose();
  const drawing = new Drawing(guagetype, id, height);
  runHook(guage, 'updateGuageBeforeRender', guagetype, guagedata, id, drawing);
  if (isContainer) showDrawing(containerid, 'guage');
  drawing.draw(guagedata, isContainer ? ownPlace : containerid);
}

const guage = {
  guagedetails,
  guagetype: '',
  containerid: '',
  height: '300px',
  guagedata: { chart: {} } as ChartData,
  prepareGuage,
  getGuageData,
  prepareDataset,
  prepareGuageSG,
  prepareGuageMG,
  prepareGuageCG,
  getVal,
  convertAmt,
  renderGuage,
};
publish(fernlight.guage, guage);
declare module '../../runtime/namespace.ts' {
  interface Gauge extends Published<typeof guage> {}
}
