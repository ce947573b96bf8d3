/*
 * Puts two autopay buttons below the details of a biller; the script decides for the viewed biller
 * which of them are shown.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DetailsPage } from './shared/DetailsPage.tsx';
import { clickofModify, clickofStop } from './ViewBillerBBPS.ts';

export default (
  <DetailsPage
    title="Your billers"
    footer={
      <>
        <Button id="stopAutopay" look="secondary" run={clickofStop}>
          Stop auto pay
        </Button>
        <Button id="modifyAutopay" run={clickofModify}>
          Modify
        </Button>
      </>
    }
  />
);
