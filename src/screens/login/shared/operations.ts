import { fernlight } from '../../../runtime/namespace.ts';

/** Operations that the login screen publishes under its own name. Some also serve while another screen is open. */
interface LoginOperations {
  // biome-ignore lint/suspicious/noExplicitAny: other areas call these by name.
  [operation: string]: (...args: any[]) => any;
}

export function publishLogin(operations: LoginOperations): void {
  Object.assign(fernlight.app.Login, operations);
}

fernlight.app.Login ??= {};
