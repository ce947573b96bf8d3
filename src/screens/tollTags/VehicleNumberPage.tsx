/*
 * Takes the customer through a correction in three views: the list of tags, the form for the new
 * number with its pictures, and the confirmation. A tap on a changeable tag runs
 * showUpdatevehicleDetails, and Proceed in the form runs proceed, both from vehicleNumber.ts.
 */
import type { RegisteredTag } from '../../bank/tollTags.ts';
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { VehiclePictures } from './shared/TagPicture.tsx';
import { proceed, showUpdatevehicleDetails } from './vehicleNumber.ts';

/**
 * Supplies the field names of a registered tag to the row below; the list puts in the values of
 * each record.
 */
const tag = fieldsOf<RegisteredTag>();

/** Corrects the number of the vehicle that a tag belongs to. */
export function VehicleNumberPage({ beforeLogin }: { beforeLogin?: boolean }) {
  // Both lists spread the same tagRow, so they look alike, but only the changeable one adds run; a
  // row of the other list has no action. The two sections and the empty state start hidden,
  // because it isn't known before loading which of them apply.
  return (
    <Screen title="Edit vehicle number" beforeLogin={beforeLogin}>
      <View name="tags" front>
        <EmptyState id="vehicleStatusNoDataRow" hidden icon="vehicle" title="No vehicle has a FASTag yet" />
        <Section id="changeable" hidden title="Choose the vehicle">
          <List id="changeableTags" node="UpdateDetails" iface="FASTagUpdateDetails">
            <ListRow {...tagRow} run={showUpdatevehicleDetails} />
          </List>
        </Section>
        <Section id="unchangeable" hidden title="These numbers can't be changed now">
          <List id="otherTags" node="OtherDetails" iface="FASTagOtherDetails">
            <ListRow {...tagRow} />
          </List>
        </Section>
      </View>
      <View name="form" footer={<Button run={proceed}>Proceed</Button>}>
        <Summary id="tagRows" />
        <Field
          id="UpdateVehicle_VehicleNum"
          kind="code"
          label="New vehicle number"
          maxlength={15}
          hint="Enter the number first, then add the pictures."
        />
        <Section title="Pictures">
          <VehiclePictures />
        </Section>
      </View>
      <ConfirmView />
    </Screen>
  );
}

/**
 * Can stand below the component that uses it, because the component reads it when it renders,
 * after the module has been evaluated. A use while the module is still loading would throw. With
 * as const, icon keeps the literal type 'vehicle' and doesn't widen to string.
 */
const tagRow = {
  icon: 'vehicle',
  title: <Text field={tag.VEHICLENUMBER} />,
  detail: (
    <>
      Tag <Text field={tag.TAGID} />
      <br />
      Barcode <Text field={tag.BARCODE} />
      <br />
      Chassis <Text field={tag.CHASSISNUMBER} />
      <br />
      <Text field={tag.REMARKS} />
    </>
  ),
  value: (
    <Badge>
      <Text field={tag.STATUS} />
    </Badge>
  ),
} as const;
