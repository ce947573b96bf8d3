/*
 * The shared payment page without `beforeLogin`, for customers who have logged in.
 */
import { PaymentPage } from './shared/PaymentPage';

export default <PaymentPage />;
