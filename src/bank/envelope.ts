/** What an older service takes. */
export interface Envelope<Fields> {
  getOMBRINMOBAPPDetails: { OMBRINEREQUEST: Fields };
}

/** What an older service answers. */
export interface Enveloped<Reply> {
  OMBRINMOBRES: { Response?: Reply | '' };
}
