/*
 * Lays out the menu for customers who haven't logged in, with services above and help below.
 * Scanning and the questions have functions of their own, while the other rows share
 * onClickcontact, which recognises a row by the text of its title. These titles must therefore
 * match the keys of its table letter for letter: a row renamed only here would do nothing when
 * tapped.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { onClickcontact, openQuestions, preScanPay } from './ContactUs_New.ts';

export default (
  <Screen title="More" home={false}>
    <Section title="Without logging in">
      <ListRow icon="qr" title="Scan & Pay" detail="Pay a shop using its QR code" run={preScanPay} />
      <ListRow icon="calculator" title="Calculator" detail="Deposits and loans" run={onClickcontact} />
      <ListRow icon="insurance" title="Insurance" detail="Policies from our partners" run={onClickcontact} />
    </Section>
    <Section title="Help">
      <ListRow icon="location" title="Locator" detail="Branches and ATMs near you" run={onClickcontact} />
      <ListRow icon="call" title="Contact Us" run={onClickcontact} />
      <ListRow icon="help" title="Frequently asked questions" run={openQuestions} />
    </Section>
  </Screen>
);
