import { fernlight, guiutils, publish, publishGlobals, uibase } from '../runtime/namespace.ts';

/**
 * Loads a service when one of these members is first asked for; the service's own then take their place. The call waits
 * for that, as containers expect what it returns.
 */
function onDemand(service: string, owner: object, members: string): void {
  const known = owner as Record<string, unknown>;
  for (const name of members.split(' ')) {
    const present = known[name];
    const put = (value: unknown) => Object.defineProperty(owner, name, { value, writable: true });
    Object.defineProperty(owner, name, {
      configurable: true,
      get() {
        put(present);
        load(service);
        return known[name];
      },
      set: put,
    });
  }
}

const loaded = new Set<string>();

function load(service: string): void {
  // A service may look for its own members while it loads.
  if (loaded.has(service)) return;
  loaded.add(service);
  const script = document.createElement('script');
  const text = fernlight.util.getFile(`../scripts/dormant/${service}.js`) || '';
  // The page's policy allows the text as it was built. A container's repository may have changed the ends of its lines.
  script.text = text.replace(/\r/g, '');
  document.head.append(script);
  script.remove();
}

onDemand('charts', fernlight, 'guage');
onDemand('charts', fernlight.util, 'getLabel');
onDemand(
  'charts',
  fernlight.chart,
  'prepareChart prepareMPChart prepareChartSS prepareChartSP prepareChartMP getChartData buildMPchartdata ' +
    'convertToDualY convertToDefaultDualY prepareYData prepareDataset getXGroupIndex getDataArrayIndex getVal ' +
    'recordRequired addVisualPrefs flipTblChart renderChart',
);
// Screens name their lists before the first one is opened.
publish(fernlight.data, { lovs: {} });
onDemand('listOfValues', fernlight, 'lov');
onDemand('templates', fernlight, 'template');
onDemand('workflow', fernlight, 'wf');

onDemand('requests', fernlight, 'iso offline');
onDemand('requests', fernlight.data, 'loadInterfaces interfacesmap');
onDemand('requests', fernlight.plugin, 'nativePostRequest offlineData offlineSuccess offlineFailure');
onDemand('requests', fernlight.util, 'getIfaceType loadOfflineData');
onDemand('requests', fernlight.app.common, 'geTwoFactorReqWrapper');
onDemand(
  'requests',
  fernlight.server,
  'callServer callOperation sendRequest postRequest postRequestSuccess postRequestFailure fnServerAvailable ' +
    'getSessionFlag getOfflineSupportFlag correctRequest correctReqNode correctResponse correctResNode ' +
    'convertNodeToMultiRecord convertToMultiRecord renameNode loginProcess reLogin loginProcessCallBack logoutCB fetchPrivilegeDetails ' +
    'populateUserPreferences populateUserPreviliges changePassword changeUserPassword validateOTP ' +
    'validateandProcessOTP forgotPassword fetchBeaconDetails insertBeaconDetails updateBeaconDetails ' +
    'fetchAugumentedRealityDetails interfaceAuthorization screenAuthorization persistAuditLog',
);

onDemand(
  'layout',
  uibase,
  'handleStructures handleCboxTools handleTabs handleMainMenu handleAccordions handleMenus blockUI unblockUI ' +
    'showToolTip tableScroll',
);
// Pages name these without a prefix.
publishGlobals({ handleSidebar: undefined, tool: undefined, toolout: undefined });
onDemand('layout', globalThis, 'handleSidebar tool toolout');
onDemand(
  'layout',
  guiutils,
  'initContextMenu handleContextMenu handlePopupMenu initDropdown autocomplete initImageAndText initTags ' +
    'prepareStage undofunction validateLeftRight validateTopDown handleHover',
);
onDemand('layout', fernlight.util, 'setDraggable');

onDemand('validation', fernlight, 'val');
onDemand('validation', fernlight.util, 'isDate');
onDemand(
  'formats',
  fernlight.util,
  'formatAmount formatNumberObj groupFunction isChild json2xml filterRecords sortRecords sortRows sortNode getHeirarchy',
);
onDemand('formats', Date, 'diff');
onDemand('formats', Date.prototype, 'diff');

onDemand('phone', fernlight.util, 'barcode camera mail map sms');
onDemand(
  'phone',
  fernlight.plugin,
  'getNotification deleteNotification updateNotification setSetting saveSettings loadSettings serverUrl ' +
    'setOrientation getFileFromServer downloadFile uploadLog uploadLogSuccess uploadLogFailure appendLog ' +
    'runTimeDebug remoteDebug loadSSL deviceStatus wipeOut',
);
