import type { JSX } from 'preact';
import { Choice } from '../../../kit/field/Choice';
import { Notice } from '../../../kit/notice/Notice';
import { payTypes } from '../payTypes';

/** The network that takes the money to another bank. `payTypeChoice` is behind it. */
export function PayTypeChoice(): JSX.Element {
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
