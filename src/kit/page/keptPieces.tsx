import type { JSX } from 'preact';
import { AuthoriseView } from '../authorise/AuthoriseView.tsx';
import { MpinSheet } from '../mpinSheet/MpinSheet.tsx';
import type { KeptPiece } from './bringPiece.ts';

/** The start page keeps them, and `bringPiece` puts one into the open page. */
export const keptPieces: Record<KeptPiece, JSX.Element> = {
  authorise: <AuthoriseView />,
  mpin: <MpinSheet />,
};
