/**
 * I information, E error, W warning, S success: one button. C confirmation: two. P prompt: two and an
 * input. The letter also picks the title and the icon of the box.
 */
export type MessageKind = 'I' | 'E' | 'W' | 'S' | 'C' | 'P';

/** One message in every language of the app. "<#>" marks the place of a text that the caller gives. */
export interface Message {
  type: MessageKind;
  en: string;
  hi: string;
}

/** A caption that scripts read at run time. */
export interface Literal {
  en: string;
  hi: string;
}

/** All messages and captions of the app. Each area adds its own in the last lines of its file in `texts/`. */
export interface Messages {}
export interface Captions {}
/** An interface can extend a type only by a name. */
export type Own<Texts> = Texts;

export type MessageCode = keyof Messages;
/** A message with a place for a text. */
export type OpenMessageCode = {
  [Code in MessageCode]: Messages[Code] extends { en: `${string}<#>${string}` } ? Code : never;
}[MessageCode];
/** A message with two buttons: its `type` is "C". */
export type TwoButtonMessageCode = {
  [Code in MessageCode]: Messages[Code] extends { type: 'C' } ? Code : never;
}[MessageCode];
export type LiteralId = keyof Captions;

/**
 * Keeps codes and texts as types, so that the type check refuses an unknown code, and a text for a message without a
 * place for it.
 */
export function messageTexts<const Texts extends Record<string, Message>>(texts: Texts): Texts {
  return texts;
}

export function literalTexts<Id extends string>(texts: Record<Id, Literal>): Record<Id, Literal> {
  return texts;
}
