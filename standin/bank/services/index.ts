import type { Services } from '../service';
import { accountServices } from './accounts';
import { dashboardServices } from './dashboard';
import { linkServices } from './links';
import { loginServices } from './login';
import { registrationServices } from './registration';
import { sessionServices } from './session';

/** Every interface that the bank answers. Each area has a table in a file beside this one. */
export const services: Services = {
  ...accountServices,
  ...dashboardServices,
  ...linkServices,
  ...loginServices,
  ...registrationServices,
  ...sessionServices,
};
