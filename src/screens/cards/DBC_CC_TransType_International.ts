export * from './channelLimits.ts';
export { showChannelLimits as DBC_CC_TransType_International_Shown } from './channelLimits.ts';
