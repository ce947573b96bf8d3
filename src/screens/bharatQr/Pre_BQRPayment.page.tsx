import { PaymentPage } from './shared/ShopFields';

export default <PaymentPage home={false} proof="none" />;
