import { pick } from '../../kit/picker/picker.ts';
import type { IconName } from '../../theme/icons.ts';

interface Action<Subject> {
  title: string;
  icon: IconName;
  run(subject: Subject): void | Promise<void>;
}

/** Lets the customer choose what to do with a record, and does it. */
export async function chooseAction<Subject>(
  title: string,
  subject: Subject,
  actions: (Action<Subject> | false)[],
): Promise<void> {
  const from = actions.filter((action) => action !== false);
  const action = await pick({ title, from, show: (one) => one });
  await action?.run(subject);
}
