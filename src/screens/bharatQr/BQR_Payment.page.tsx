import { PaymentPage } from './shared/ShopFields';

export default <PaymentPage />;
