export * from './channelLimits.ts';
export { showChannelLimits as load_DBC_CC_TransType_International } from './channelLimits.ts';
