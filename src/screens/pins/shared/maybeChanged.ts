import { tell } from '../../../shell/question.ts';

/**
 * Said when the answer to a change of a PIN is lost. The old PIN, tried again, would count as a wrong one and lock the
 * customer out.
 */
export const maybeChanged =
  'The bank has not answered. Your PIN may have been changed already: please try the new one first.';

export const tellMaybeChanged = (): Promise<void> => tell('PLQ-INFORMATION', maybeChanged);
