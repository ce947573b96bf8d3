/*
 * The shared payment page for customers who have only unlocked their accounts.
 */
import { PaymentPage } from './shared/PaymentPage.tsx';

export default <PaymentPage beforeLogin />;
