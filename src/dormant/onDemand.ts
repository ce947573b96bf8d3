import { loadOnce } from '../runtime/loader/scripts.ts';
import { fernlight, publish } from '../runtime/namespace.ts';

/** The first call of one of these operations loads the service's script, whose own operations replace these. */
function onDemand(part: object, script: string, names: string[]): void {
  const operations = part as Record<string, (...args: unknown[]) => unknown>;
  for (const name of names) {
    const first = async (...args: unknown[]) => {
      await loadOnce(`../scripts/app/${script}.js`);
      if (operations[name] === first) throw new Error(`${script} can't be loaded`);
      return operations[name](...args);
    };
    operations[name] = first;
  }
}

onDemand(fernlight.chart, 'charts', ['prepareChart', 'prepareMPChart']);
onDemand(fernlight.guage, 'charts', ['prepareGuage']);
// Screens name their lists before the first one is opened.
publish(fernlight.data, { lovs: {} });
onDemand(fernlight.lov, 'listOfValues', ['callLov', 'validateLovData', 'callSelectLov']);
onDemand(fernlight.template, 'templates', ['saveTemplate', 'showTemplates']);
onDemand(fernlight.wf, 'workflow', [
  'buildWFArray',
  'queryWFDetails',
  'launchDashboardWF',
  'launchDashboardWFStage',
  'launchWFStage',
  'loadWorkflowData',
  'persistWFStage',
  'updateWFStage',
]);
