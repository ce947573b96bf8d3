/** Settings that the app puts into its store at every start. */
export const settings: Record<string, string | number | boolean> = {
  'PLUGIN.APPID': 'in.mavro.mobile',
  /** The address of the bank's middleware, which answers the app's requests. */
  FERNLIGHTSERVERURL: process.env.MAVRO_SERVER || '/middleware',
};
