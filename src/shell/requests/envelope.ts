import type { Envelope, Enveloped } from '../../bank/envelope.ts';

/**
 * The body in which the core banking system takes its older services. The system reads the members in
 * their order, and a missing value as null.
 */
export function callEnvelope<Fields extends object>(serviceId: string, fields: Fields): Envelope<Fields> {
  const request = {
    SERVICE_ID: serviceId,
    SERVICE_TYPE: null,
    SERVICE_DESCRIPTION: null,
    ...(!('DATETIMESTAMP' in fields) && { DATETIMESTAMP: null }),
    ...fields,
  };
  const hasModule = 'Module' in fields || 'MODULE' in fields;
  const OMBRINEREQUEST = hasModule ? request : { ...request, Module: '1' };
  return { getOMBRINMOBAPPDetails: { OMBRINEREQUEST } };
}

// biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
type Answer = any;

/** Takes the answer of an older service out of its envelope. */
export function openEnvelope<Reply = Answer>(
  reply: Partial<Enveloped<Reply>> | null | undefined,
): Reply | undefined {
  // A service that has nothing to say sends an empty text.
  return reply?.OMBRINMOBRES?.Response || undefined;
}
