import type { UpiReply, UpiService } from '../../src/bank/upi.ts';
import { agree } from './agree.ts';
import type { Phone } from './phone.ts';
import type { Services } from './service.ts';

/** What the UPI server answers, in the envelope of its middleware. */
export const done = <Answer extends object>(answer = {} as Answer) => ({
  out_msg: { Response: { ResponseCode: '0', ...answer } },
});
export const refused = <Answer extends object>(ResponseMessage: string, answer = {} as Answer) => ({
  out_msg: { Response: { ResponseCode: '1', ResponseMessage, ...answer } },
});

/** Answers what the app asks the UPI server by this row. */
export const opened =
  <Fields extends object, Response, More>(
    { node }: UpiService<Fields, Response, More>,
    serve: (fields: Fields, phone: Phone) => UpiReply<Response>,
  ): Services[string] =>
  ({ inputVariables }, phone) => {
    const fields = inputVariables.in_msg[node];
    // The UPI server knows customers by their mobile numbers.
    if (fields.MobileNo) agree(fields, { MobileNo: phone.customer.mobile });
    return serve(fields, phone);
  };
