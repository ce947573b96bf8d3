/*
 * Shows the customer's details as a list of rows and holds the e-mail change in further views of
 * the same screen. The view names list, email and confirm are the ones the script's flow steps
 * through, so they must change together. Rows come from detailList, and rowIdOf and valueIdOf give
 * them the IDs by which the script hides a row or fills in its value. A tap passes the row's ID to
 * UpdateDetails, which decides where to go.
 */
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ContactDeclaration } from '../../kit/serviceRequest/ProofFields.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { detailList, rowIdOf, valueIdOf } from './details.ts';
import { proceed, UpdtPrsnlDtl_Dashboard } from './UpdatePersonalDetails_Dashboard.ts';
import { Verify } from './Verify.tsx';

/**
 * The failure notice stands outside the details block because showDetails shows one and hides the
 * other; its retry runs that same function. The KYC notice starts hidden until the script finds
 * the KYC due.
 */
export default (
  <Screen title="Update personal details" layout="phone">
    <View name="list" front>
      <LoadFailure
        id="detailsFailed"
        hidden
        title="We couldn't load your details"
        run={UpdtPrsnlDtl_Dashboard.showDetails}
      />
      <div id="details">
        <div id="rekyc_btn_main_div" class="dispnone">
          <Notice look="warning">
            Your KYC is due. Is everything below still right? Then confirm it; <span id="correction" />
          </Notice>
          <Button look="secondary" run={UpdtPrsnlDtl_Dashboard.reKycLaunch}>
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
              run={UpdtPrsnlDtl_Dashboard.UpdateDetails}
              with={[id]}
            />
          ))}
        </div>
      </div>
    </View>
    <View name="email" footer={<Button run={proceed}>Proceed</Button>}>
      <Summary id="oldEmail" />
      <Field
        id="EmailId"
        kind="email"
        label="New e-mail address"
        maxlength={30}
        on={{ input: UpdtPrsnlDtl_Dashboard.emailEdited }}
      />
      <Verify run={UpdtPrsnlDtl_Dashboard.update_Email} />
    </View>
    <ConfirmView>
      <ContactDeclaration others />
    </ConfirmView>
    <OtpSheet />
  </Screen>
);
