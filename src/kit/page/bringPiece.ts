import { fernlight } from '../../runtime/namespace.ts';

/** Pieces that no page names, because only its script knows whether they are needed. */
export type KeptPiece = 'authorise' | 'mpin';

/** Puts a piece into the open page, unless it is there already. */
export function bringPiece(name: KeptPiece): void {
  const { content } = document.querySelector<HTMLTemplateElement>(`template[data-piece="${name}"]`)!;
  const body = document.querySelector(`#${fernlight.data.scrdiv} .page-body`);
  if (!body?.querySelector(`#${content.firstElementChild!.id}`)) body?.append(content.cloneNode(true));
}
