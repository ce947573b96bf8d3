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

export type MessageCode = keyof Messages;
export type LiteralId = keyof Captions;

/** Keeps the codes as types, so that a code without a text fails the type check. */
export function messageTexts<Code extends string>(texts: Record<Code, Message>): Record<Code, Message> {
  return texts;
}

export function literalTexts<Id extends string>(texts: Record<Id, Literal>): Record<Id, Literal> {
  return texts;
}
