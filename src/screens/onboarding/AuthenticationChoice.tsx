import type { ComponentChildren, JSX } from 'preact';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { passwordField, passwordSheet, supportNote } from './shared/passwordIds.ts';

/**
 * Ways for customers to prove their identity. The password is asked for here; the other ways have their own screens.
 */
export function AuthenticationChoice({
  instruction,
  children,
}: {
  instruction: string;
  children: ComponentChildren;
}): JSX.Element {
  return (
    <>
      <p>{instruction}</p>
      {children}
      <p>
        <small id={supportNote} />
      </p>
      <Sheet
        id={passwordSheet}
        title="Internet banking password"
        footer={<Button run="verifyIBpassword">Verify</Button>}
      >
        <Field id={passwordField} label="Password" kind="password" maxlength={28} autofocus />
      </Sheet>
    </>
  );
}
