/*
 * Renders the page of each screen, then the start page, and makes the app's configuration from the
 * facts that rendering yields, which is why the pages must be rendered first.
 */
import type { VNode } from 'preact';
import { appConfig } from './appconfig.ts';
import { type Rendered, render } from './render.ts';
import { startPage } from './startPage.ts';

/** What the app's own modules make when they run. */
export interface Content {
  pages: Rendered[];
  startPage: string;
  appConfig: Record<string, unknown>;
}

export async function makeContent(pages: Record<string, VNode>): Promise<Content> {
  const rendered = Object.entries(pages).map(([screen, page]) => render(screen, page));
  return {
    pages: rendered,
    startPage: await startPage(),
    appConfig: await appConfig(rendered.map(({ facts }) => facts)),
  };
}
