/*
 * Runs the card settings screen: paints the card, hides what doesn't suit it, and connects three
 * switches to members of its control record. Loading waits for the switches before it shows
 * promotions.
 */
import { showPromotions } from '../../kit/promotions/row.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportTap } from '../../shell/analytics.ts';
import { controlSwitches } from './controlSwitches.ts';
import { cardState, currentCard, isVirtual, openForCard, returnToCardMenu } from './shared/cards.ts';
import { paintCardInHand } from './shared/face.ts';

const switches = controlSwitches(
  { stat: 'dbc_cc_stat_option_1', bs: 'dbc_cc_cardBlk_option_1', ibs: 'dbc_cc_interBlk_option_1' },
  {
    // If the card can't be used, nothing that depends on it can be set.
    painted: (control) => {
      // A missing control counts as unusable too, because its stat reads as undefined.
      document.getElementById('grid_row_5_main_div')!.inert = control?.stat !== '1';
    },
    confirmed: () => reportTap('card_modify_limits_auth'),
    unknown: returnToCardMenu,
  },
);

export async function load_DBC_ControlConfiguration(): Promise<void> {
  const card = currentCard();
  paintCardInHand();
  // Virtual cards have no daily limit row. It stays when no card is chosen.
  showIf(!card || !isVirtual(card), 'DailyLimit_Row_ul');
  switches.paint();
  await switches.show();
  // The card menu fetches these offers into the shared card state, so none are requested here.
  void showPromotions(cardState().offers, 'DEBITCARD');
}

export const dbcControlConf = {
  toggleStat: switches.change,
  dbc_cc_toggleCrdBlk(member: 'bs', box: HTMLInputElement): void {
    reportTap('card_block_unblock');
    void switches.change(member, box);
  },
  dbc_cc_toggleIntCrdBlk: switches.change,
  onClickTxnMenu: openForCard,
};

export const backPressed = wayBack({ screen: 'DebitCardMenu' });
