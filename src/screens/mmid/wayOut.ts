import type { WayOut } from '../../kit/views/wayOut.ts';

/** Two menus lead here. One of them leaves the way back. */
export const wayOut: WayOut = { keys: ['TRANSFERIMPSBACK'], screen: 'ManageMMID' };
