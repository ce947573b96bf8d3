import { OtpSheet } from '../../kit/otpSheet/OtpSheet';
import { MenuPage } from '../menus/MenuPage';

export default (
  <MenuPage id="ServiceRequests">
    <OtpSheet />
  </MenuPage>
);
