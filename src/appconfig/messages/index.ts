/*
 * Joins the message tables of all imported areas into one object and takes the type of valid codes
 * from it. The tables are spread in order, so if two held the same code, the later one would win
 * without an error.
 */
import { authorisationMessages } from './authorisation';
import { credentialMessages } from './credentials';
import { formMessages } from './forms';
import { loginMessages } from './login';
import { payeeMessages } from './payees';
import { phoneMessages } from './phone';
import { registrationMessages } from './registration';
import { runtimeMessages } from './runtime';
import { serverMessages } from './server';
import { serviceMessages } from './services';
import { sessionMessages } from './session';
import { transferMessages } from './transfers';

/** Every message of the app. Each area keeps its own in a file beside this one. */
export const messages = {
  ...authorisationMessages,
  ...credentialMessages,
  ...formMessages,
  ...loginMessages,
  ...payeeMessages,
  ...phoneMessages,
  ...registrationMessages,
  ...runtimeMessages,
  ...serverMessages,
  ...serviceMessages,
  ...sessionMessages,
  ...transferMessages,
};

/**
 * Grows by itself once an area's table is spread above.
 */
export type MessageCode = keyof typeof messages;
