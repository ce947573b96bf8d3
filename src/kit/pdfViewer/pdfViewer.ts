import { fromBase64 } from '../../runtime/base64.ts';
import { loadOnce } from '../../runtime/loader/scripts.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { busyWhile } from '../../shell/busy.ts';
import { tell } from '../../shell/question.ts';
import { openNewSheet } from '../sheet/newSheet.ts';

export interface OpenPdf {
  pages: number;
  draw(page: number): Promise<HTMLCanvasElement>;
  read(page: number): Promise<string>;
  close(): void;
}

/** Shows a document, given as Base64 text, page by page above the screen. */
export async function viewPDF(content: string, title: string): Promise<void> {
  const hasLeft = watchScreen();
  const opened = await busyWhile(open(content)).catch(() => undefined);
  if (hasLeft()) opened?.pdf.close();
  else if (opened) showPages(opened, title);
  else await tell('QZR-LOGIN-TECH');
}

interface Opened {
  pdf: OpenPdf;
  first: Element[];
}

async function open(content: string): Promise<Opened> {
  // The widget is large; screens without a document don't wait for it.
  await loadOnce('../scripts/widgets/pdf.js');
  const pdf = await globalThis.openPdf(fromBase64(content));
  return { pdf, first: await pageOf(pdf, 1) };
}

/** A page as a picture, and its text for a screen reader. */
async function pageOf(pdf: OpenPdf, number: number): Promise<Element[]> {
  const [picture, words] = await Promise.all([pdf.draw(number), pdf.read(number)]);
  const text = document.createElement('p');
  text.className = 'unseen';
  text.textContent = words;
  return [picture, text];
}

function showPages({ pdf, first }: Opened, title: string): void {
  const paper = document.createElement('div');
  const place = document.createElement('output');
  const content = document.createElement('div');
  const pager = document.createElement('div');
  content.className = 'pdf';
  paper.className = 'pdf-paper';
  pager.className = 'pdf-pager';
  let current = 1;

  const show = (page: Element[]) => {
    paper.replaceChildren(...page);
    place.textContent = `Page: ${current} of ${pdf.pages}`;
    previous.disabled = current === 1;
    next.disabled = current === pdf.pages;
  };
  const turn = async (by: number) => {
    const target = current + by;
    const page = await pageOf(pdf, target).catch(() => undefined);
    // Of two quick taps the first may be drawn last.
    if (!page || target !== current + by) return;
    current = target;
    show(page);
  };
  const previous = button('Previous', () => turn(-1));
  const next = button('Next', () => turn(1));

  pager.append(previous, place, next);
  content.append(paper, pager);
  show(first);
  openNewSheet('pdfDialog', title, content).addEventListener('close', pdf.close);
}

function button(label: string, act: () => void): HTMLButtonElement {
  const element = document.createElement('button');
  element.type = 'button';
  element.className = 'button button-quiet';
  element.textContent = label;
  // The second click of a double click was meant for the page before.
  element.onclick = ({ detail }) => {
    if (detail <= 1) act();
  };
  return element;
}

declare global {
  var openPdf: (data: Uint8Array) => Promise<OpenPdf>;
}
