import { Field } from '../field/Field.tsx';
import { PictureField } from '../pictureField/PictureField.tsx';
import { Consent } from '../terms/Consent.tsx';
import { back, declaration, documentType, front } from './ids.ts';
import { chooseDocumentType } from './proof.ts';

/** The document that proves what a request says. `defineProof` makes the fields work. */
export function ProofFields({ isTypeKnown = false }: { isTypeKnown?: boolean }) {
  return (
    <>
      {!isTypeKnown && (
        <Field
          id={documentType}
          label="Document type"
          placeholder="Choose a document"
          hint="Choose the type first, then add the pictures."
          readonly
          run={chooseDocumentType}
        />
      )}
      <PictureField id={front} label="Front of the document" />
      <PictureField id={back} label="Back of the document (optional)" />
    </>
  );
}

/**
 * Part of the confirmation of a request. `isDeclared` asks for its tick. Customers who are about to change one of
 * their contact details can only confirm the `others`.
 */
export function ContactDeclaration({ others = false }: { others?: boolean }) {
  const details = others
    ? 'my other contact details'
    : 'my mobile number, e-mail address and communication address';
  return <Consent id={declaration}>I declare that {details} are up to date with the bank.</Consent>;
}
