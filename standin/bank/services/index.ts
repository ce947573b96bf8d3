import type { Services } from '../service';
import { accountServices } from './accounts';
import { authorisationServices } from './authorisation';
import { branchServices } from './branches';
import { certificateServices } from './certificates';
import { dashboardServices } from './dashboard';
import { documentServices } from './documents';
import { favouriteServices } from './favourites';
import { hubServices } from './hub';
import { instructionServices, instructionWorkflows } from './instructions';
import { linkServices } from './links';
import { loanServices } from './loans';
import { loginServices } from './login';
import { payeeServices } from './payees';
import { registrationServices } from './registration';
import { sessionServices } from './session';
import { statementServices, statementWorkflows } from './statements';
import { ticketServices } from './tickets';
import { transferLimitServices } from './transferLimits';
import { transferLogServices } from './transferLog';
import { transferServices } from './transfers';

const workflows: Services = { ...instructionWorkflows, ...statementWorkflows };

/** Every interface that the bank answers. Each area has a table in a file beside this one. */
export const services: Services = {
  ...accountServices,
  ...branchServices,
  ...certificateServices,
  ...dashboardServices,
  ...documentServices,
  ...favouriteServices,
  ...hubServices,
  ...instructionServices,
  ...linkServices,
  ...loanServices,
  ...loginServices,
  ...authorisationServices,
  ...payeeServices,
  ...registrationServices,
  ...sessionServices,
  ...statementServices,
  ...transferLimitServices,
  ...transferLogServices,
  ...ticketServices,
  ...transferServices,
  PostLoginWorkflowWrapper: (request, phone) =>
    workflows[request.atvqyynu ?? request.srxfnxds](request, phone),
};
