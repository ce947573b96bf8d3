/** Like `Object.assign()`, which takes any name and any type. */
export const update = <Members extends object>(
  record: Members,
  changes: NoInfer<Partial<Members>> | undefined,
): Members => Object.assign(record, changes);
