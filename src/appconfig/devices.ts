/** Kinds of devices by their screen at 160 pixels per inch. All show the same layout. */
export const devices = [{ name: 'Phone', width: 360, height: 640, orientation: 'portrait' }];

export const orientations = ['portrait', 'landscape'];
