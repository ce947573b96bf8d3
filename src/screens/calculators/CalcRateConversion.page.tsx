/*
 * Lays out the converter: an amount in rupees, a currency field that opens a picker, and the
 * result below. The result starts hidden through `dispnone` and is shown once a conversion has
 * arrived. Each conversion fills one block with a row for the rupees and a row for the other
 * currency.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Picture } from '../../kit/picture/Picture.tsx';
import { converterValidation, openCurrencyOption, type ShownConversion } from './CalcRateConversion.ts';

/**
 * The names come from what `shownConversion` returns, so the rows show texts that are already
 * formatted.
 */
const conversion = fieldsOf<ShownConversion>();

/**
 * The currency field is read-only because its text is just the name of the selected currency. The
 * code that is sent to the bank is held in `CalcRateConversion.ts`.
 */
export default (
  <Screen title="Forex Rate Convertor" footer={<Button run={converterValidation}>Convert</Button>}>
    <Field id="rateConvCalc_Amt" kind="amount" label="Indian rupees" maxlength={13} />
    <Field id="rateConvCalc_converTo" label="Currency" readonly run={openCurrencyOption} />
    <div id="result" class="dispnone" role="status">
      <List id="conversions" node="Converter" iface="RateConversionCalculatorCustom">
        <div class="conversion">
          <ListRow
            mark={<Picture field={conversion.rupeeFlag} icon="rupee" />}
            title="Indian rupees"
            value={<Amount field={conversion.InrAmt} />}
          />
          <ListRow
            mark={<Picture field={conversion.flag} icon="international" />}
            title={<Text field={conversion.name} />}
            detail={<Text field={conversion.rate} />}
            value={<Text field={conversion.converted} />}
          />
        </div>
      </List>
      <Notice>The rate changes during the day. Please ask your branch for the current rate.</Notice>
    </div>
  </Screen>
);
