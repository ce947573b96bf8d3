import type { ComponentChildren } from 'preact';
import { Button } from '../../kit/button/Button.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { saveButton } from './ids.ts';
import { CardInHand } from './shared/CardInHand.tsx';

interface Props {
  title: string;
  /** Operation of the Save button. */
  save: Operation;
  children: ComponentChildren;
}

/** The page of settings that are changed together and confirmed with the MPIN. */
export function CardSettings({ title, save, children }: Props) {
  return (
    <Screen title={title} footer={<SaveButton run={save} />}>
      <CardInHand />
      {children}
    </Screen>
  );
}

/** Enabled by the first change. */
export function SaveButton({ run }: { run: Operation }) {
  return (
    <Button id={saveButton} run={run} disabled>
      Save
    </Button>
  );
}
