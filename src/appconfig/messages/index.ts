import { formMessages } from './forms';
import { phoneMessages } from './phone';
import { runtimeMessages } from './runtime';

/** Every message of the app. Each area keeps its own in a file beside this one. */
export const messages = { ...runtimeMessages, ...formMessages, ...phoneMessages };

export type MessageCode = keyof typeof messages;
