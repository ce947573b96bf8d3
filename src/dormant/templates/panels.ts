/*
 * Builds the two panels of the template feature and opens or closes the one in use. The markup
 * here is tied by ids and cell positions to the code that fills and reads the list. Buttons lead
 * back to functions published on fernlight.template, and template.modal says which panel show and
 * cancel act on, so it has to be set before either is called.
 */
import { newSheet } from '../../kit/sheet/newSheet.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';

function contentOf(markup: string): HTMLElement {
  const content = document.createElement('div');
  content.innerHTML = markup;
  return content;
}

/** The panel in which the customer names a template of this screen. */
function saveTemplateDiv(): HTMLElement {
  const { data, template } = fernlight;
  // Read once, when the panel is built. The Save button passes this value on, and saveAsTemplate
  // compares it with the screen that is current at the click.
  const screenId = data.scrid;
  const content = contentOf(`
    <label class="field-label" for="templatename">Name</label>
    <div class="field-box"><input id="templatename" type="text" maxlength="40"></div>
    <button type="button" class="button button-primary">Save</button>`);
  const name = content.querySelector('input')!;
  content.querySelector('button')!.onclick = () => template.saveAsTemplate(name.value.trim(), screenId);
  return newSheet('savetemplate', 'Save as template', content);
}

/** The panel with the templates of this screen. */
function showTemplateDiv(): HTMLElement {
  // Row 0 is both the first entry and the pattern for the others, so each id in it ends in _0 for
  // addTblRow to renumber. The check box must stay the first element of the first cell, where
  // tickedRows looks, and the reference number must stay in the second, which is read as cell 1.
  const content = contentOf(`
    <table id="fgp_templatetbl_table" class="templates">
      <thead class="dispnone"><tr><th>Choose</th><th>Number</th><th>Name</th></tr></thead>
      <tbody>
        <tr id="fgp_templatetbl_row_0" rowno="0" class="viewhidden">
          <td class="check check-box"><input id="templatebox_0" type="checkbox" aria-labelledby="templatename_0"></td>
          <td class="dispnone"><input id="templaterefno_0" type="hidden"></td>
          <td><label for="templatebox_0"><input id="templatename_0" readonly tabindex="-1"></label></td>
        </tr>
      </tbody>
    </table>
    <p class="templates-none">You have no templates for this screen.</p>
    <button type="button" class="button button-primary" data-run="fernlight.template.paintTemplate">Use</button>
    <button type="button" class="button button-secondary" data-run="fernlight.template.deleteTemplateData">
      Delete
    </button>`);
  return newSheet('showtemplates', 'Templates', content);
}

const template = {
  saveTemplateDiv,
  showTemplateDiv,
  show: (): void => openSheet(fernlight.template.modal),
  cancel: (): void => closeSheet(fernlight.template.modal),
};
publish(fernlight.template, template);
declare module '../../runtime/namespace.ts' {
  interface Template extends Published<typeof template> {}
}
