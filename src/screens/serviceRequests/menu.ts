import { offerMenus } from '../../kit/menu/menu.ts';

/** Requests that the bank's clerks handle. */
export const menus = offerMenus({
  ServiceRequests: {
    title: 'Service requests',
    items: {
      '': [
        {
          label: 'Your requests',
          icon: 'history',
          detail: 'Track their status',
          screen: 'ViewTickets',
        },
      ],
      'Accounts and statements': [
        {
          label: 'Branch porting',
          icon: 'account',
          detail: 'Move an account to another branch',
          event: 'branch_porting',
          screen: 'BranchPorting_Request',
        },
        {
          label: 'Account statement request',
          icon: 'statement',
          detail: 'On paper or by e-mail',
          event: 'account_statement_request',
          screen: 'AccountStatement',
        },
        {
          label: 'Physical statement deregistration',
          icon: 'email',
          detail: 'E-mail instead of paper',
          event: 'physical_statement_deregistration',
          action: 'PhysicalStatmentDeregister',
          run: 'SerReq.DeregisterPhysicalStatement',
        },
        {
          label: 'View/update nominee',
          icon: 'nominee',
          action: 'Manage Nominee',
          run: 'SerReq.SR_GetNomineeMasterDetails',
        },
      ],
      'Regular payments': [
        {
          label: 'Standing instruction maintenance',
          icon: 'standingInstruction',
          event: 'standing_instruction_maintenance',
          action: 'SI Maintanence',
          screen: 'StandingInstruction_Maintenence',
        },
        {
          label: 'NACH mandate management',
          icon: 'mandate',
          detail: 'Companies that can debit your account',
          event: 'nach_mandate_management',
          action: 'NPCIMandateManagement',
          run: 'SerReq.getNPCIMandateManagement',
        },
      ],
      'You and your taxes': [
        {
          label: 'Update personal details',
          icon: 'customer',
          detail: 'A new address, name or mobile number',
          screen: 'UpdatePersonalDetails_Dashboard',
        },
        {
          label: 'Form 15G/H',
          icon: 'tax',
          detail: 'So that no TDS is deducted from your interest',
          action: 'Form 15G/H',
          run: 'SerReq.SRcheckAuthForm15GH',
        },
      ],
      'If something went wrong': [
        {
          label: 'Raise grievance ticket',
          icon: 'complaint',
          event: 'raise_grievance_ticket',
          action: 'RaiseNewGrievance',
          run: 'common.GrievanceTicket',
          with: ['INIT'],
        },
        {
          label: 'View grievance status',
          icon: 'search',
          detail: 'Track your complaints',
          event: 'view_grievance_status',
          action: 'CheckGrievanceStatus',
          run: 'common.GrievanceTicket',
          with: ['FETCH'],
        },
        {
          label: 'Digital channel claim request',
          icon: 'device',
          detail: 'A payment by card, app or internet failed',
          event: 'digital_channel_claim_request',
          action: 'DigitalChannelClaim',
          run: 'SerReq.clickofODR',
        },
      ],
    },
    open: 'SerReq.onServiceReqMenu',
    hasNews: true,
  },
});
