import type { JSX } from 'preact';
import { Field } from '../field/Field.tsx';
import { PictureField } from '../pictureField/PictureField.tsx';
import { Consent } from '../terms/Consent.tsx';
import { back, declaration, documentType, front } from './ids.ts';

/** The document that proves what a request says. `defineProof` makes the fields work. */
export function ProofFields({ isTypeKnown = false }: { isTypeKnown?: boolean }): JSX.Element {
  return (
    <>
      {!isTypeKnown && (
        <Field
          id={documentType}
          label="Document type"
          placeholder="Choose a document"
          readonly
          run="chooseDocumentType"
        />
      )}
      <PictureField id={front} label="Front of the document" on={{ change: 'fileProof' }} />
      <PictureField id={back} label="Back of the document (optional)" on={{ change: 'fileProof' }} />
    </>
  );
}

/** Stands on the confirmation of a request. `isDeclared` asks for its tick. */
export function ContactDeclaration(): JSX.Element {
  return (
    <Consent id={declaration}>
      I declare that my mobile number, e-mail address and postal address are up to date with the bank.
    </Consent>
  );
}
