/*
 * Lays out two views: a menu that offers activation codes and the device list, and the list
 * itself. The menu rows call the script's click handlers directly, and the script decides when the
 * list view comes to the front. The row inside the list is a pattern for the records the script
 * fills in, so its ids and field names have to agree with that script.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { ActivationNote } from './ActivationCode.tsx';
import {
  DeleteDeregisteredDeviceClick,
  type ShownDevice,
  ViewDeregisteredDeviceClick,
  ViewQRCodeClick,
  viewpinClick,
} from './ManageRegisteredDevices.ts';

/**
 * Typed by the records that the script puts in the list, so the rows below and shownDevice have to
 * use the same member names.
 */
const device = fieldsOf<ShownDevice>();

/**
 * The script shows or hides these buttons as deregister_ plus the row index, counted from 0, so
 * the prefix has to stay the same in both places.
 */
const remove = (
  <Button id="deregister_0" look="quiet" run={DeleteDeregisteredDeviceClick}>
    Remove
  </Button>
);

/**
 * The two code rows share the activationCodes wrapper so that the script can hide them together,
 * while the way to the registered devices stays.
 */
export default (
  <Screen title="Registered devices" menu>
    <View name="menu" front>
      <p>Set up the app on another phone, or see where you use it.</p>
      <div id="activationCodes">
        <ListRow
          icon="qr"
          title="View activation QR code"
          detail="Scan it with your other phone"
          run={ViewQRCodeClick}
        />
        <ListRow
          icon="pin"
          title="View activation PIN"
          detail="Type it on your other phone"
          run={viewpinClick}
        />
      </div>
      <ListRow icon="device" title="View registered devices" run={ViewDeregisteredDeviceClick} />
    </View>
    <View name="list">
      <List
        id="devices"
        node="DeviceNode"
        iface="DeregisteredDevice"
        empty={<EmptyState icon="device" title="No phones are registered" />}
      >
        <ListRow
          icon="device"
          title={
            <>
              <Text field={device.makeListElem} /> <Text field={device.modelListElem} />
            </>
          }
          detail={
            <>
              Since <Text kind="moment" field={device.createOnListElem} />
              <br />
              Device ID <Text field={device.deviceIdListElem} />
            </>
          }
          tools={remove}
        />
      </List>
      <ActivationNote />
    </View>
  </Screen>
);
