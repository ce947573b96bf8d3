/*
 * Saves, lists, loads and deletes screen templates in a table of the phone's database. A statement
 * goes out through ask, which notes an action; its result comes back later through templateSuccess
 * or templateFailure to executeSqlCallBack, which uses that action to choose the next step. Saving
 * takes two rounds, a count of equal names and then the insert. Functions call one another through
 * fernlight.template, so a replacement published there takes effect here too.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { isNull } from '../../runtime/values.ts';
import {
  cellValue,
  marks,
  sendStatement,
  type TableRow,
  tableRows,
  tickedRows,
  type Value,
} from '../shared/table.ts';

/*
 * A customer keeps what a screen holds under a name, and gets it back there later.
 */

const templatetable = 'screen_templates';
const listTable = 'fgp_templatetbl_table';

/**
 * The UNIQUE rule allows a name once for a customer and screen; another customer or screen may use
 * the same name.
 */
const tableDefinition = `CREATE TABLE IF NOT EXISTS ${templatetable} (
  TEMPLATEREFNO INTEGER PRIMARY KEY AUTOINCREMENT, USERID TEXT, TEMPLATENAME TEXT, SCREENID TEXT,
  SCREENPAYLOAD TEXT, UNIQUE (USERID, SCREENID, TEMPLATENAME))`;

const customer = (): string => retrieve('USERID') ?? '';

/**
 * The action of the latest statement. Results don't carry their action, so it has to be set before
 * the statement goes out.
 */
let pending = '';

async function templateData(statement: string, values: Value[]): Promise<void> {
  const { plugin } = fernlight;
  // Runs before each statement and is awaited, so that the very first use finds its table. IF NOT
  // EXISTS makes the repeats harmless.
  await plugin.runSql(plugin.offlineDB, tableDefinition);
  // The result finds its way back by these texts, so they must match the published names.
  const success = 'fernlight.template.templateSuccess';
  const failure = 'fernlight.template.templateFailure';
  sendStatement('templateID', { statement, values }, success, failure);
}

/** Sends a statement, and remembers what its result is for. */
function ask(action: string, statement: string, values: Value[]): void {
  const { template } = fernlight;
  template.setTemplateAction(action);
  template.templateData(statement, values);
}

function saveTemplate(): void {
  const { template } = fernlight;
  template.modal = 'savetemplate';
  if (!document.getElementById('savetemplate')) template.saveTemplateDiv();
  fernlight.data.setElemValue('templatename');
  template.show();
}

function saveAsTemplate(name: string, screenId: string): void {
  const { data, template, util } = fernlight;
  // Kept because insertQuery needs the name only after the count has come back, when this call is
  // long over.
  template.templatename = name;
  if (isNull(name)) util.displayMessage('VYL-TMP-007');
  else if (screenId !== data.scrid) util.displayMessage('VYL-TMP-008');
  else {
    // The alias is the key under which executeSqlCallBack looks for the count, so the two must
    // agree.
    const statement = `SELECT COUNT(1) AS "COUNT(1)" FROM ${templatetable}
      WHERE TEMPLATENAME = ? AND SCREENID = ? AND USERID = ?`;
    ask(template.actioninsert, statement, [name, screenId, customer()]);
    template.cancel();
  }
}

function insertQuery(): void {
  const { data, template } = fernlight;
  // The order must match the columns below. Four values give the marks "?, ?, ?, ?". The screen's
  // contents are gathered here, after the count, and not when Save was pressed.
  const values = [template.templatename, data.scrid, JSON.stringify(data.buildScreen()), customer()];
  const columns = 'TEMPLATENAME, SCREENID, SCREENPAYLOAD, USERID';
  ask(template.actioninsert, `INSERT INTO ${templatetable} (${columns}) VALUES (${marks(values)})`, values);
}

function showTemplates(): void {
  const { data, template } = fernlight;
  template.modal = 'showtemplates';
  // An old list is thrown away and built afresh, since addTblRow appends and would otherwise leave
  // the earlier rows in place.
  document.getElementById('showtemplates')?.remove();
  template.showTemplateDiv();
  template.show();
  template.queryTemplates(data.scrid);
}

function queryTemplates(screenId: string): void {
  const statement = `SELECT TEMPLATEREFNO AS TemplateRefNo, TEMPLATENAME AS TemplateName
    FROM ${templatetable} WHERE SCREENID = ? AND USERID = ? ORDER BY TEMPLATENAME`;
  ask(fernlight.template.actionget, statement, [screenId, customer()]);
}

function showTemplatesData(rows: TableRow[]): void {
  const { data, template } = fernlight;
  rows.forEach(({ TemplateRefNo, TemplateName }, index) => {
    // The row comes first, because the ids set next exist only once it does. Index 0 uncovers the
    // first row; 1 and up add copies.
    template.addTblRow(index);
    data.setElemValue(`templaterefno_${index}`, TemplateRefNo);
    data.setElemValue(`templatename_${index}`, TemplateName);
  });
}

/** The first row is there from the start; the others are copies of it with numbers of their own. */
function addTblRow(number: number): void {
  const first = document.getElementById('fgp_templatetbl_row_0');
  if (!first) return;
  if (number === 0) {
    first.classList.remove('viewhidden');
    return;
  }
  // The first row has been uncovered by now, as the list is filled from index 0, so a copy is
  // visible as well.
  const row = first.cloneNode(true) as HTMLElement;
  for (const { attributes } of [row, ...row.querySelectorAll('*')]) {
    for (const attribute of attributes) {
      // With number 2, rowno "0" becomes "2" and templatebox_0 becomes templatebox_2. Attributes
      // that refer to ids, such as for and aria-labelledby, change in the same way, so labels stay
      // with their own box.
      if (attribute.name === 'rowno' && attribute.value === '0') attribute.value = String(number);
      else attribute.value = attribute.value.replace(/_0$/, `_${number}`);
    }
  }
  first.parentElement!.append(row);
}

/** Brings the ticked template into the screen. */
function paintTemplate(): void {
  const { data, template, util } = fernlight;
  if (template.multiSelected(listTable)) {
    util.displayMessage('VYL-TMP-006');
    return;
  }
  const [row] = tickedRows(listTable);
  // Nothing is ticked: the panel stays open.
  if (!row) return;
  template.loadTemplateData(cellValue(row, 1), data.scrid);
  template.cancel();
}

function loadTemplateData(refNo: number | string, screenId: string): void {
  const statement = `SELECT SCREENPAYLOAD AS ScreenPayLoad FROM ${templatetable}
    WHERE TEMPLATEREFNO = ? AND SCREENID = ? AND USERID = ?`;
  ask(fernlight.template.actionload, statement, [Number(refNo), screenId, customer()]);
}

function deleteTemplateData(): void {
  // Cell 1 holds the hidden reference number. With no box ticked the list is empty and no
  // statement is sent.
  const refNos = tickedRows(listTable).map((row) => Number(cellValue(row, 1)));
  if (refNos.length > 0) fernlight.template.deleteTemplate(refNos);
}

function deleteTemplate(refNos: number[]): void {
  // Reference numbers 4 and 7 give "IN (?, ?)", with the numbers themselves sent as values.
  const statement = `DELETE FROM ${templatetable} WHERE TEMPLATEREFNO IN (${marks(refNos)})`;
  ask(fernlight.template.actiondelete, statement, refNos);
}

/** Takes the result of a statement: "S", or its rows as JSON text, or anything else for a failure. */
function executeSqlCallBack(result: string): void {
  const { server, template, util } = fernlight;
  // "S" and "F" are not JSON, so they give an empty list here, and the branches below can test
  // rows without a check of their own.
  const rows = tableRows(result);
  const isDone = result === 'S';
  switch (template.getTemplateAction()) {
    case template.actioninsert:
      // Both rounds of saving arrive here. A count of 0, as number or text, starts the insert,
      // whose "S" then brings VYL-TMP-001. A count of 1 or a failure brings VYL-TMP-002.
      if (rows.length === 1 && String(rows[0]['COUNT(1)']) === '0') template.insertQuery();
      else util.displayMessage(isDone ? 'VYL-TMP-001' : 'VYL-TMP-002');
      break;
    case template.actiondelete:
      // Builds the list again from the database, so the deleted rows disappear.
      if (isDone) template.showTemplates();
      break;
    case template.actiondeleteall:
      util.displayMessage(isDone ? 'VYL-TMP-004' : 'VYL-TMP-005');
      break;
    case template.actionget:
      template.showTemplatesData(rows);
      break;
    case template.actionload:
      // The reference number is the primary key, so a found template is exactly one row; with none
      // the screen stays as it is.
      if (rows.length !== 1) break;
      server.storeResponse(JSON.parse(rows[0].ScreenPayLoad));
      server.loadResponse('');
  }
}

const template = {
  templatetable,
  templatename: '',
  modal: '' as '' | 'savetemplate' | 'showtemplates',
  actioninsert: 'INSERT',
  actiondelete: 'DELETE',
  actiondeleteall: 'DELETEALL',
  actionget: 'GET',
  actionload: 'LOAD',
  getTemplateAction: (): string => pending,
  setTemplateAction: (action: string): void => {
    pending = action;
  },
  saveTemplate,
  saveAsTemplate,
  insertQuery,
  showTemplates,
  queryTemplates,
  showTemplatesData,
  addTblRow,
  paintTemplate,
  loadTemplateData,
  deleteTemplateData,
  deleteTemplate,
  multiSelected: (table: string): boolean => tickedRows(table).length > 1,
  templateData,
  executeSqlCallBack,
  templateSuccess: ({ sqlResult }: { sqlResult: unknown }): void => {
    // Rows may arrive as text or as objects; executeSqlCallBack expects text, so objects are
    // turned back into JSON.
    const rows = typeof sqlResult === 'string' ? sqlResult : JSON.stringify(sqlResult);
    fernlight.template.executeSqlCallBack(sqlResult === 'success' ? 'S' : rows);
  },
  templateFailure: (): void => fernlight.template.executeSqlCallBack('F'),
};
publish(fernlight.template, template);
declare module '../../runtime/namespace.ts' {
  interface Template extends Published<typeof template> {}
}
