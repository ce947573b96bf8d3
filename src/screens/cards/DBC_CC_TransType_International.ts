export * from './channelLimits';
export { open as DBC_CC_TransType_International_Shown } from './channelLimits';
