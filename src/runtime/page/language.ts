/** The languages of India's scripts, which follow each other in Unicode with 128 characters each. */
const languages = ['hi', 'bn', 'pa', 'gu', 'or', 'ta', 'te', 'kn', 'ml'];

/** A screen reader needs the voice of the language that a text is in. The page itself is in English. */
export function markLanguage(element: HTMLElement, text: string): void {
  const letter = /[\u0900-\u0D7F]/.exec(text)?.[0];
  if (letter) element.lang = languages[(letter.charCodeAt(0) - 0x900) >> 7];
  else if (element.lang) element.removeAttribute('lang');
}
