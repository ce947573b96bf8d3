import { Choice } from '../../../kit/field/Choice.tsx';
import { Notice } from '../../../kit/notice/Notice.tsx';
import { payTypes } from './payTypes.ts';

/** The network for a payment to another bank. `payTypeChoice` is its behaviour. */
export function PayTypeChoice() {
  return (
    <>
      <Choice
        id="payType"
        look="row"
        label="Payment type"
        options={payTypes.map(({ type, name }) => ({ val: type, desc: name }))}
        on={{ change: 'choosePayType' }}
      />
      <Notice id="payTypeNote" textId="payTypeText" hidden />
    </>
  );
}
