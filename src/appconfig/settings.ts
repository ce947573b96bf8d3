/**
 * Settings that the app puts into its store at every start. `MAVRO_SERVER` names the address of the bank's
 * middleware when the app is built for a container; on a desk it is the server that hands out the app.
 */
export const settings: Record<string, string | number | boolean> = {
  'PLUGIN.APPID': 'in.mavro.mobile',
  FERNLIGHTSERVERURL: process.env.MAVRO_SERVER ?? '/middleware',
};
