import type { Services } from './service.ts';

/** What the UPI server answers, in the envelope of its middleware. */
const inEnvelope = (Response: object) => ({ out_msg: { Response } });
export const done = (answer: object = {}) => inEnvelope({ ResponseCode: '0', ...answer });
export const refused = (ResponseMessage: string, answer: object = {}) =>
  inEnvelope({ ResponseCode: '1', ResponseMessage, ...answer });

/** Takes the request of a service out of its envelope. */
export const opened =
  (node: string, serve: Services[string]): Services[string] =>
  ({ inputVariables }, phone) =>
    serve(inputVariables.in_msg[node], phone);
