import { PaymentPage } from './shared/PaymentPage';

export default <PaymentPage home={false} proof="none" />;
