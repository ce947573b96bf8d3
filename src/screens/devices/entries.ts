/*
 * Offers opening the registered devices as an action named manageDevices.
 */
import { offerActions } from '../../shell/navigation.ts';
import { openScreen } from '../../shell/screens.ts';

offerActions({ manageDevices: () => openScreen('ManageRegisteredDevices') });
