import type { ComponentChildren } from 'preact';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { SupportNote } from '../../kit/supportNote/SupportNote.tsx';
import { passwordField, passwordSheet } from './shared/passwordIds.ts';

interface Props {
  ways: Record<'clickDebitCard' | 'clickInternetBanking', Operation>;
  /** Has the typed password checked. */
  verify: Operation;
  instruction: string;
  /** The way that only this screen offers. */
  children: ComponentChildren;
}

/**
 * Ways for customers to prove their identity. The password is asked for here; the other ways have their own screens.
 */
export function AuthenticationChoice({ ways, verify, instruction, children }: Props) {
  return (
    <>
      <p>{instruction}</p>
      <ListRow icon="card" title="Debit card" detail="Card number and ATM PIN" run={ways.clickDebitCard} />
      {children}
      <ListRow
        icon="lock"
        title="Internet banking"
        detail="With your internet banking password"
        run={ways.clickInternetBanking}
      />
      <p>
        <small>
          <SupportNote purpose="to reset PIN." />
        </small>
      </p>
      <Sheet
        id={passwordSheet}
        title="Internet banking password"
        footer={<Button run={verify}>Verify</Button>}
      >
        <Field id={passwordField} label="Password" kind="password" maxlength={28} autofocus />
      </Sheet>
    </>
  );
}
