import { loadService } from '../runtime/loader/scripts.ts';
import { fernlight, guiutils, publish, uibase } from '../runtime/namespace.ts';

/** The first call of one of these operations loads the service's script, whose own operations replace these. */
function onDemand(part: object, script: string, names: string[]): void {
  const operations = part as Record<string, (...args: unknown[]) => unknown>;
  for (const name of names) {
    const first = async (...args: unknown[]) => {
      await loadService(script);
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
onDemand(fernlight.server, 'requests', [
  'callServer',
  'callOperation',
  'loginProcess',
  'reLogin',
  'loginProcessCallBack',
  'changePassword',
  'changeUserPassword',
  'validateOTP',
  'validateandProcessOTP',
  'forgotPassword',
  'fetchBeaconDetails',
  'insertBeaconDetails',
  'updateBeaconDetails',
  'fetchAugumentedRealityDetails',
  'interfaceAuthorization',
  'screenAuthorization',
]);
onDemand(fernlight.offline, 'requests', [
  'submitTransactions',
  'showRequestData',
  'showResponseData',
  'resubmitOfflineData',
  'deleteSql',
]);
onDemand(fernlight.iso, 'requests', ['convertRequest', 'convertResponse', 'padField', 'ripField']);
onDemand(uibase, 'layout', [
  'handleStructures',
  'handleCboxTools',
  'handleTabs',
  'handleMainMenu',
  'handleAccordions',
  'handleMenus',
  'blockUI',
  'unblockUI',
  'showToolTip',
]);
onDemand(globalThis, 'layout', ['handleSidebar', 'tool', 'toolout']);
onDemand(guiutils, 'layout', [
  'initContextMenu',
  'handleContextMenu',
  'handlePopupMenu',
  'initDropdown',
  'autocomplete',
  'initImageAndText',
  'initTags',
  'prepareStage',
  'validateLeftRight',
  'validateTopDown',
  'handleHover',
]);
onDemand(fernlight.util, 'layout', ['setDraggable']);
onDemand(fernlight.util, 'formats', [
  'formatAmount',
  'formatNumberObj',
  'groupFunction',
  'isChild',
  'json2xml',
]);
