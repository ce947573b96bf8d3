import type { ComponentChildren } from 'preact';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { SupportNote } from '../../kit/supportNote/SupportNote.tsx';
import { passwordField, passwordSheet } from './shared/passwordIds.ts';

interface Props {
  /** Its script runs the ways. */
  screen: 'RegisterNewType' | 'RegisterExistType';
  instruction: string;
  /** The way that only this screen offers. */
  children: ComponentChildren;
}

/**
 * Ways for customers to prove their identity. The password is asked for here; the other ways have their own screens.
 */
export function AuthenticationChoice({ screen, instruction, children }: Props) {
  return (
    <>
      <p>{instruction}</p>
      <ListRow
        icon="card"
        title="Debit card"
        detail="Card number and ATM PIN"
        run={`${screen}.clickDebitCard`}
      />
      {children}
      <ListRow
        icon="lock"
        title="Internet banking"
        detail="With your internet banking password"
        run={`${screen}.clickInternetBanking`}
      />
      <p>
        <small>
          <SupportNote purpose="to reset PIN." />
        </small>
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
