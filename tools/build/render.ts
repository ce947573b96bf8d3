import { h, type VNode } from 'preact';
import { renderToString } from 'preact-render-to-string';
import { newPageFacts, PageContext, type PageFacts } from '../../src/kit/page/context.tsx';

export interface Rendered {
  facts: PageFacts;
  markup: string;
}

/** Renders a page's content and collects what it declares about itself. */
export function render(screen: string, content: VNode): Rendered {
  const facts = newPageFacts(screen);
  const markup = renderToString(h(PageContext.Provider, { value: facts }, content));
  return { facts, markup };
}
