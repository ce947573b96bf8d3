import { markWait } from '../../runtime/loader/busy.ts';

type StepState = 'waiting' | 'now' | 'done' | 'failed';

/** Changes the state of a step, if it is still in the page. Its text stays unless there is a new one. */
export function markStep(id: ElementId, state: StepState, text?: string): void {
  const step = document.getElementById(id);
  if (!step) return;
  step.dataset.state = state;
  markWait();
  if (text) step.querySelector('.step-text')!.textContent = text;
}
