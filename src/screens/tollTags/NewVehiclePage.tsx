/*
 * Draws every view of a tag order, from the vehicle's details through payment and delivery to the
 * result, and also the list of earlier orders with the sheet that activates a tag. The buttons
 * that lead onwards all run the same proceed, so the order of the steps isn't decided here. With
 * beforeLogin, the page leaves out the account to pay from and asks for a delivery address or a
 * branch, since it can't offer the addresses in the bank's records. The handlers find fields,
 * summaries and views by their ids and names, which must stay the same on both sides.
 */
import type { ComponentChildren } from 'preact';
import type { OrderedVehicle } from '../../bank/tollTags.ts';
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PlaceSearch } from '../../kit/placeSearch/PlaceSearch.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  askTagId,
  checkAddressCheckBox,
  getVehicleStatus,
  keepBranch,
  proceed,
  showOrders,
  showVehicleType,
  submitVehicleStatus,
  viewTermsAndConditions,
} from './newVehicle.ts';
import { VehiclePictures } from './shared/TagPicture.tsx';

/**
 * Names the fields of an ordered vehicle for the list's rows. It holds no vehicle's data, and its
 * type lets the compiler catch a misspelt field.
 */
const vehicle = fieldsOf<OrderedVehicle>();

/** Orders the tag for another vehicle, or shows the status of earlier orders. */
export function NewVehiclePage({ beforeLogin }: { beforeLogin?: boolean }) {
  // Without beforeLogin the customer counts as logged in. The vehicle class is read-only because
  // it is picked through showVehicleType instead of typed, and "Commercial vehicle" starts at "2",
  // which is No. The link to the ordered tags follows a pending result as well as a success, but
  // not a failure. In the list of orders, a tap on a row runs askTagId, and the sheet's button
  // then submits the tag ID. The activation hint starts hidden, so it needs revealing when it
  // applies.
  return (
    <Screen title="Add New Vehicle" beforeLogin={beforeLogin}>
      <View name="form" front footer={<Next />}>
        <Field id="vehicleClass" label="Vehicle class" readonly run={showVehicleType} />
        <Summary id="classPrices" />
        <Field
          id="addVehicle_vehicleNoInput"
          kind="code"
          label="Vehicle number"
          hint="For example, KA 01 AB 1234"
          maxlength={15}
        />
        <Field
          id="addVehicle_chassisNoInput"
          kind="code"
          label="Chassis number"
          hint="You will find this and the next two numbers on your registration certificate (RC)"
          maxlength={25}
        />
        <Field id="addVehicle_engineNoInput" kind="code" label="Engine number" maxlength={25} />
        <Field
          id="addVehicle_rcNoInput"
          kind="code"
          label="Registration certificate (RC) number"
          maxlength={25}
        />
        <Field id="addVehicle_regLocInput" label="Registered in" maxlength={50} hint="City or town" />
        <Choice
          id="commercialVehicle"
          label="Commercial vehicle"
          look="row"
          value="2"
          options={[
            { val: '1', desc: 'Yes' },
            { val: '2', desc: 'No' },
          ]}
        />
        <Field
          id="addVehicle_altMobNoInput"
          kind="mobile"
          label="Alternate mobile number"
          hint="Your own number, or a second one if you have it"
        />
      </View>
      <View name="vehicle" footer={<Next />}>
        <Summary id="vehicleRows" />
      </View>
      <View name="payment" footer={<Next />}>
        <Summary id="priceRows" />
        {!beforeLogin && <AccountChooser id="payingAccount" title="Pay from" />}
        <Section title="Pictures">
          <VehiclePictures />
        </Section>
        <Terms id="terms" read={{ run: viewTermsAndConditions }} />
      </View>
      {beforeLogin ? <CourierOrBranch /> : <KnownAddresses />}
      <ConfirmView />
      <OrderResult>
        <AfterResult verdicts={['success', 'pending']}>
          <Button look="quiet" run={showOrders}>
            See your ordered tags
          </Button>
        </AfterResult>
      </OrderResult>
      <View name="ordered">
        <p id="activationHint" class="dispnone">
          Has your FASTag arrived? Tap its vehicle to activate it.
        </p>
        <List
          id="orderedVehicles"
          node="vehicleStatusRes"
          iface="FASTag_GetVehicleStatus"
          empty={<EmptyState icon="vehicle" title="No FASTag has been ordered yet" />}
          retry={getVehicleStatus}
        >
          <ListRow
            icon="vehicle"
            title={<Text field={vehicle.VEHICLENUMBER} />}
            detail={
              <>
                Ordered on <Text kind="moment" field={vehicle.ORDERDATE} />
                <br />
                Reference number <Text field={vehicle.TRANSACTIONID} />
              </>
            }
            value={
              <Badge>
                <Text field={vehicle.STATUS} />
              </Badge>
            }
            run={askTagId}
          />
        </List>
      </View>
      <Sheet
        id="activation"
        title="Activate your FASTag"
        footer={<Button run={submitVehicleStatus}>Activate</Button>}
      >
        <Field
          id="vehicleTagModal_input"
          kind="code"
          label="Tag ID"
          maxlength={30}
          hint="It is printed on the tag sent to you."
          autofocus
        />
      </Sheet>
    </Screen>
  );
}

/**
 * Serves the form, vehicle and payment views. It takes no step of its own, as proceed works out
 * what comes next.
 */
const Next = () => <Button run={proceed}>Next</Button>;

/**
 * Gives both ways of delivery the same view name and footer id, so the flow can treat them alike.
 * The page renders only one of the two, which keeps the id unique.
 */
function Delivery({ children }: { children: ComponentChildren }) {
  return (
    <View name="delivery" footerId="deliveryNext" footer={<Button run={proceed}>Proceed</Button>}>
      {children}
    </View>
  );
}

/** The bank sends tags to the addresses in its records. */
function KnownAddresses() {
  // The two spans start empty and are filled by id with the customer's addresses. Neither question
  // has a preset answer, so the customer has to choose an address and say whether it is up to
  // date.
  return (
    <Delivery>
      <Choice
        id="deliveryAddress"
        label="Send the tag to"
        options={[
          { val: 'permanent', desc: 'Permanent address', detail: <span id="permanentAddress" /> },
          { val: 'communication', desc: 'Communication address', detail: <span id="communicationAddress" /> },
        ]}
      />
      <Choice
        id="isAddressRight"
        label="Is this address up to date?"
        look="row"
        options={[
          { val: 'yes', desc: 'Yes' },
          { val: 'no', desc: 'No' },
        ]}
      />
    </Delivery>
  );
}

/**
 * Before login the customer types an address or picks a branch instead of choosing from known
 * addresses.
 */
function CourierOrBranch() {
  // Both blocks start hidden, as no way is chosen yet. Each change of the choice runs
  // checkAddressCheckBox, and a branch found by the search goes to keepBranch.
  return (
    <Delivery>
      <Choice
        id="deliveryWay"
        label="How would you like to get the tag?"
        options={[
          { val: 'courier', desc: 'By courier' },
          { val: 'branch', desc: 'I will collect it from a branch' },
        ]}
        on={{ change: checkAddressCheckBox }}
      />
      <div id="courierWay" class="dispnone">
        <Field id="ipt_communication_address" kind="lines" label="Communication address" maxlength={200} />
      </div>
      <div id="branchWay" class="dispnone">
        <PlaceSearch choose={keepBranch} />
      </div>
    </Delivery>
  );
}
