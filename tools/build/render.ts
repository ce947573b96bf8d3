import { h, type VNode } from 'preact';
import { renderToString } from 'preact-render-to-string';
import { newPageFacts, PageContext, type PageFacts } from '../../src/kit/page/context.tsx';

/** Renders a page's content and collects what it declares about itself. */
export function render(screen: string, content: VNode): { facts: PageFacts; markup: string } {
  const facts = newPageFacts(screen);
  const markup = renderToString(h(PageContext.Provider, { value: facts }, content));
  return { facts, markup };
}
