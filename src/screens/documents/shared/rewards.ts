/** What the rewards programme knows of a customer. */
export interface PointsSummary {
  Earned: string;
  Redeemed: string;
  Balance: string;
}

export interface PointsEntry {
  TransDate: string;
  TransDesc: string;
  /** With a minus where points were redeemed. */
  Points: string;
}
