const allowedTags = new Set(['B', 'SPAN', 'H6', 'UL', 'LI']);
const tag = /<(\/?)(br|b|span|h6|ul|li)\s*\/?>/gi;

/**
 * Builds a message's nodes. Line breaks, bold, spans, small headings and lists take effect; whatever
 * else looks like markup is shown as text, because messages carry texts of the bank and of customers.
 */
export function plainMarkup(text: string): DocumentFragment {
  const fragment = document.createDocumentFragment();
  let current: Node = fragment;
  let end = 0;
  for (const match of text.matchAll(tag)) {
    addText(current, text.slice(end, match.index));
    end = match.index + match[0].length;
    const name = match[2].toUpperCase();
    if (name === 'BR') current.appendChild(document.createElement('br'));
    else if (match[1]) current = closeTag(current, name);
    else if (allowedTags.has(name)) current = current.appendChild(document.createElement(name));
  }
  addText(current, text.slice(end));
  return fragment;
}

function closeTag(current: Node, name: string): Node {
  for (let node: Node | null = current; node; node = node.parentNode) {
    if (node.nodeName === name) return node.parentNode ?? current;
  }
  return current;
}

function addText(parent: Node, text: string): void {
  text.split('\n').forEach((line, index) => {
    if (index > 0) parent.appendChild(document.createElement('br'));
    if (line) parent.appendChild(document.createTextNode(decodeReferences(line)));
  });
}

/** Turns "&#8377;" and "&nbsp;" into their characters. */
function decodeReferences(text: string): string {
  if (!text.includes('&')) return text;
  const area = document.createElement('textarea');
  area.innerHTML = text.replaceAll('<', '&lt;');
  return area.value;
}
