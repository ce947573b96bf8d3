import { formMessages } from './forms';
import { runtimeMessages } from './runtime';

/** Every message of the app. Each area keeps its own in a file beside this one. */
export const messages = { ...runtimeMessages, ...formMessages };

export type MessageCode = keyof typeof messages;
