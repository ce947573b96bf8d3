export * from './channelLimits';
export { showChannelLimits as DBC_CC_TransType_Shown } from './channelLimits';
