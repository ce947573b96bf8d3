export * from './recharge';
export { showTagRecharge as PreFASTagRecharge_Shown } from './recharge';
