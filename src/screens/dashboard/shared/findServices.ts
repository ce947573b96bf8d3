import { placesInMenus } from '../../../kit/menu/menu.ts';
import { holds } from '../../../runtime/data/search.ts';
import { entryOf } from './menu.ts';

/** A service that the bank lets customers search. */
export interface SearchedService {
  moduleName: string;
  keywords: string;
  action: string;
}

/** What customers type around the words that count. Every service here is the bank's. */
const fillers = 'a an and bank by do for from how i in is me my of on or the to with your'.split(' ');

const wordsIn = (text: string): string[] => text.toLowerCase().match(/[a-z0-9]+/g) ?? [];

/** Ends a longer word before its plural, so that both forms begin with it. */
const stem = (word: string): string =>
  word.length < 4 ? word : word.replace(/(ch|sh|ss|x)es$|ies$|s$/, '$1');

/**
 * Finds services that have the text in their name or in what the bank's list says customers call them, in the bank's
 * order. If there are none, those with each of its words there or in their labels count, then the rest of a menu with
 * these words, then those with most of them: the bank's list may know "autopay", but not "cancel autopay".
 */
export function findServices(services: SearchedService[], text: string): SearchedService[] {
  const wanted = wordsIn(text.replace(/-/g, ''))
    .filter((word) => !fillers.includes(word))
    .map(stem);
  const countIn = (...texts: string[]) => {
    const all = texts.join(' ');
    const words = wordsIn(`${all} ${all.replace(/-/g, '')}`);
    return wanted.filter((start) => words.some((word) => word.startsWith(start))).length;
  };
  const isAll = (count: number) => count > 0 && count === wanted.length;
  const namesOf = ({ moduleName, keywords, action }: SearchedService) => [
    moduleName,
    keywords,
    entryOf(action) ? action : '',
    ...placesInMenus(action).map(({ label }) => label),
  ];
  const counts = services.map((service) => countIn(...namesOf(service)));
  const most = Math.max(1, ...counts);
  const ways: ((service: SearchedService, row: number) => boolean)[] = [
    ({ moduleName, keywords }) => holds(moduleName, text) || holds(keywords, text),
    (_service, row) => isAll(counts[row]),
    ({ action }) => placesInMenus(action).some(({ title }) => isAll(countIn(title))),
    (_service, row) => counts[row] === most,
  ];
  return ways.map((fits) => services.filter(fits)).find((found) => found.length > 0) ?? [];
}
