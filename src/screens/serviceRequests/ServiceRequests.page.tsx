import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { MenuPage } from '../menus/MenuPage.tsx';

export default (
  <MenuPage id="ServiceRequests">
    <OtpSheet />
  </MenuPage>
);
