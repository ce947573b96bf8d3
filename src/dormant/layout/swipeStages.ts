import { findFunction, guarded } from '../../runtime/hooks.ts';
import { guiutils, publish } from '../../runtime/namespace.ts';

/** What a row does when it is swiped far enough, from the definition of its list. */
interface StageDefinition {
  percent: number;
  displaytext: string;
  /** Name of the function that the stage runs. */
  action: string;
  undo?: string;
  confirm?: string;
}

type StageAction = (row: HTMLElement, list: unknown, index: number) => void;

interface Stage {
  percent: number;
  text: string;
  action: StageAction;
  undo: (() => void) | false;
  confirm: boolean;
}

function prepareStage({ percent, displaytext, action, undo, confirm }: StageDefinition): Stage {
  return {
    percent,
    text: displaytext,
    action: (row, list, index) => {
      guarded(`swipe action ${action}`, () => findFunction(action)?.(row, list, index));
    },
    undo: undo === 'Y' && guiutils.undofunction,
    confirm: confirm === 'Y',
  };
}

const stages = { prepareStage, undofunction: (): void => {} };
publish(guiutils, stages);
declare module '../../runtime/namespace.ts' {
  interface GuiUtils extends Published<typeof stages> {}
}
