import { fernlight, guiutils, publish } from '../../runtime/namespace.ts';

interface TagSettings {
  defaultText?: string;
}

/**
 * Turns an input into one for several short texts. The customer sees each text as a button that removes it. The input
 * itself keeps them for the screen, separated by commas.
 */
function initTags(elementId: string, htmlId: string, settings: TagSettings = {}): void {
  const input = document.getElementById(htmlId);
  if (!(input instanceof HTMLInputElement)) return;
  if (input.nextElementSibling?.matches('.tags-input')) input.nextElementSibling.remove();
  const box = document.createElement('div');
  box.className = 'tags-input';
  const adder = document.createElement('input');
  adder.placeholder =
    settings.defaultText ?? fernlight.data.scrmetadata.elmsmap[elementId]?.placeholder ?? 'add a tag';
  adder.setAttribute('aria-label', adder.placeholder);

  const setTags = (tags: string[]): void => {
    input.value = tags.join(',');
    box.replaceChildren(
      ...tags.map((tag) => tagButton(tag, () => setTags(tags.filter((one) => one !== tag)))),
    );
    box.append(adder);
  };
  adder.addEventListener('change', () => {
    const tags = input.value.split(',').filter(Boolean);
    const added = adder.value.replaceAll(',', ' ').trim();
    adder.value = '';
    if (added && !tags.includes(added)) setTags([...tags, added]);
  });
  input.classList.add('dispnone');
  input.after(box);
  setTags(input.value.split(',').filter(Boolean));
}

function tagButton(tag: string, remove: () => void): HTMLButtonElement {
  const button = document.createElement('button');
  button.type = 'button';
  button.className = 'tag';
  button.textContent = tag;
  button.setAttribute('aria-label', `Remove ${tag}`);
  button.addEventListener('click', remove);
  return button;
}

publish(guiutils, { initTags });
declare module '../../runtime/namespace.ts' {
  interface GuiUtils {
    initTags(elementId: string, htmlId: string, settings?: TagSettings): void;
  }
}
