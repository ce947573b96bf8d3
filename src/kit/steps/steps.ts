type StepState = 'waiting' | 'now' | 'done' | 'failed';

/** Moves a step on. Its text stays unless there is a new one. */
export function markStep(id: string, state: StepState, text?: string): void {
  const step = document.getElementById(id)!;
  step.dataset.state = state;
  if (text) step.querySelector('.step-text')!.textContent = text;
}
