export * from './channelLimits';
export { open as DBC_CC_TransType_Shown } from './channelLimits';
