// @ts-expect-error The package has no types.
import clone from '@ungap/structured-clone';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
// @ts-expect-error The package has no types for it.
import * as pdfjsWorker from 'pdfjs-dist/legacy/build/pdf.worker.mjs';
import type { OpenPdf } from '../kit/pdfViewer/pdfViewer.ts';

// The library's parts tell each other copies, which the oldest web views can't make.
globalThis.structuredClone ??= (value) => clone(value);

// The container's pages can't start a worker from a file of theirs. Found here, it runs in the page.
Object.assign(globalThis, { pdfjsWorker });

async function openPdf(data: Uint8Array): Promise<OpenPdf> {
  const pdf = await getDocument({
    data,
    isEvalSupported: false,
    // Pictures come as plain data: the copies of the oldest web views can't hold bitmaps.
    isOffscreenCanvasSupported: false,
    useSystemFonts: true,
  }).promise;
  return {
    pages: pdf.numPages,
    async draw(number) {
      const page = await pdf.getPage(number);
      const viewport = page.getViewport({ scale: 2 });
      const canvas = document.createElement('canvas');
      Object.assign(canvas, { width: viewport.width, height: viewport.height });
      await page.render({ canvas, viewport }).promise;
      return canvas;
    },
    async read(number) {
      // The library's own way to the whole text loops over a stream, which iPhones can't do.
      const stream = (await pdf.getPage(number)).streamTextContent().getReader();
      let text = '';
      for (let part = await stream.read(); !part.done; part = await stream.read()) {
        for (const { str, hasEOL } of part.value.items) text += str + (hasEOL ? '\n' : '');
      }
      return text;
    },
    close: () => void pdf.loadingTask.destroy(),
  };
}

Object.assign(globalThis, { openPdf });
