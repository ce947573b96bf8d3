import { createContext } from 'preact';
import { useContext } from 'preact/hooks';
import type { AuthoredDefinition } from '../../runtime/definition.ts';

/** What a page tells the build while it is rendered: the rest of the screen's files come from it. */
export interface PageFacts {
  screen: string;
  /** Layout id, which is part of the page's file name. */
  layout: string;
  operations: Set<string>;
  /** What its controls hand to their operations. */
  handedOn: { operation: string; values: unknown[] }[];
  definition: AuthoredDefinition;
}

export function newPageFacts(screen: string): PageFacts {
  return {
    screen,
    layout: 'Phone',
    operations: new Set(),
    handedOn: [],
    definition: { containers: [], nodes: [], groups: [] },
  };
}

export const PageContext = createContext<PageFacts | undefined>(undefined);

/** The page around a piece. A piece that is rendered alone, as in a test, gets its own. */
export function usePage(): PageFacts {
  return useContext(PageContext) ?? newPageFacts('');
}
