export * from './recharge';
export { showTagRecharge as FASTagRecharge_Shown } from './recharge';
