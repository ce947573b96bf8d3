import { accountLiterals } from './accounts';
import { runtimeLiterals } from './runtime';
import { sessionLiterals } from './session';

/** Every caption of the app. Each area keeps its own in a file beside this one. */
export const literals = {
  ...accountLiterals,
  ...runtimeLiterals,
  ...sessionLiterals,
};

export type LiteralId = keyof typeof literals;
