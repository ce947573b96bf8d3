/*
 * Fetches the mandates as a record that the entry renews and the screen reads. Without a reply it
 * is undefined.
 */
import { fetchMandates, hasNone, type Mandates } from '../../../bank/mandates.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { bankRecord } from '../../../shell/requests/records.ts';

export const mandates = bankRecord('mandates', async (options): Promise<Mandates | undefined> => {
  const reply = await callBank(
    fetchMandates,
    {
      NPCIInitReq: { Type: 'Init' },
      srxfnxds: 'SXE_NXH_MXE_IXT',
      appVersion: fernlight.plugin.getAppversion(),
    },
    options,
  );
  if (!reply) return undefined;
  // Spreading false adds nothing, so unless hasNone holds only response remains; where names
  // clash, response wins.
  const { response, ...answer } = reply.NPCIInitRes;
  // The message is only meant for the list if the bank has no mandates.
  return { ...(hasNone(answer) && answer), ...response };
});
