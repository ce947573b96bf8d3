import { allOf, codes, lookedUp, meant } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { Said, Service } from './service.ts';

/** A customer's points in the rewards programme. */
export interface PointsSummary {
  Earned: string;
  Redeemed: string;
  Balance: string;
}

export interface PointsEntry {
  TransDate: string;
  TransDesc: string;
  /** Negative if points were redeemed. */
  Points: string;
}

export type PointsService<Entry> = Service<
  Envelope<{ CustID: CustomerId; Option: number; FromDate?: string; ToDate?: string }>,
  Enveloped<Entry[]>
>;

/** The summary is a list of one. */
export const fetchPoints: PointsService<PointsSummary> = {
  name: 'ZerinRewards',
  says: (reply) => lookedUp(reply),
};

/** The latest ones, or those of a period. */
export const fetchPointsEntries: PointsService<PointsEntry> = {
  name: 'ZerinRewards',
  says: (reply) => lookedUp(reply),
};

interface Rewards<Data> {
  Status: string;
  ErrorMessage?: string;
  Response?: { Code: string; Message?: string; Data?: Data }[];
}

const rewards = {
  name: 'LoyltyRewardzWrapper',
  says({ Status, ErrorMessage, Response }: Rewards<object>): Said {
    const [answer] = Response ?? [];
    return {
      verdict: allOf(meant(Status, codes), meant(answer?.Code, { '200': 'success' }, 'failure')),
      reason: answer?.Message || ErrorMessage,
    };
  },
};

/** Gives the app access to the partner that runs the rewards. */
export const fetchRewardsToken: Service<
  { LoyltyRequest: { InterfaceId: 'LoyltyRewardz_RequestToken' } },
  Rewards<{ access_token?: string }>
> = rewards;

export const fetchRewardsPage: Service<
  {
    LoyltyRequest: {
      InterfaceId: 'LoyltyRewardz_ValidateCustomer';
      EMAIL_ID: string;
      MOB_NO: string;
      USER_ID: CustomerId;
      ACCESS_TOKEN: string;
    };
  },
  Rewards<{ sso_token?: string; sso_url?: string }>
> = rewards;
