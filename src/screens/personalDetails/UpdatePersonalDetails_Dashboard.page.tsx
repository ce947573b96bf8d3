import { Button } from '../../kit/button/Button';
import { LoadFailure } from '../../kit/emptyState/LoadFailure';
import { Field } from '../../kit/field/Field';
import { ListRow } from '../../kit/listRow/ListRow';
import { MpinSheet } from '../../kit/mpinSheet/MpinSheet';
import { Notice } from '../../kit/notice/Notice';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet';
import { Screen } from '../../kit/page/Screen';
import { ContactDeclaration } from '../../kit/serviceRequest/ProofFields';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { detailList, rowIdOf, valueIdOf } from './details';
import { Verify } from './Verify';

export default (
  <Screen title="Update personal details">
    <View name="list" front>
      <LoadFailure
        id="detailsFailed"
        hidden
        title="Your details didn't arrive"
        run="UpdtPrsnlDtl_Dashboard.showDetails"
      />
      <div id="details">
        <div id="rekyc_btn_main_div" class="dispnone">
          <Notice look="warning">
            Your KYC is due. Is everything below still right? Then confirm it; otherwise change first what is
            wrong.
          </Notice>
          <Button look="secondary" run="UpdtPrsnlDtl_Dashboard.reKycLaunch">
            Confirm my details
          </Button>
        </div>
        <div id="updates">
          {detailList.map(([id, { label, icon }]) => (
            <ListRow
              key={id}
              id={rowIdOf(id)}
              icon={icon}
              title={label}
              detail={<span id={valueIdOf(id)}>&nbsp;</span>}
              run="UpdtPrsnlDtl_Dashboard.UpdateDetails"
              with={[id]}
            />
          ))}
        </div>
      </div>
    </View>
    <View name="email" footer={<Button run="proceed">Proceed</Button>}>
      <Summary id="oldEmail" />
      <Field
        id="EmailId"
        kind="email"
        label="New e-mail address"
        maxlength={30}
        on={{ input: 'UpdtPrsnlDtl_Dashboard.emailEdited' }}
      />
      <Verify run="UpdtPrsnlDtl_Dashboard.update_Email" />
    </View>
    <ConfirmView>
      <ContactDeclaration />
    </ConfirmView>
    <OtpSheet />
    <MpinSheet />
  </Screen>
);
