/*
 * Checks when a payment is offered for saving as a favourite and what is sent when it is saved.
 * Each offer first orders the bank's list of favourites with one kept payment, then has the page
 * fetch that list and compare the new payment with it. The Save button's visibility tells the
 * outcome, and the recorded requests show what was sent.
 */
import { Button } from '../../src/kit/button/Button.tsx';
import { expect, requestsTo, test } from '../desk.ts';
import { read } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('a payment to somebody else can be saved beside one of the same amount, under a name of its own', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  const saved = requestsTo(page, 'Favorite_New');
  await addScreen(page, 'Recharge', {
    body: (
      <main class="page-body">
        <Button id="SetFav_col" run="newFavouriteSet">
          Save
        </Button>
      </main>
    ),
  });
  await launch(page, 'Recharge');
  const save = page.getByRole('button', { name: 'Save' });
  await expect(save).toBeVisible();
  const payment = {
    custid: '76543201',
    moduletype: 'RCHG',
    fromaccount: '50100012345678',
    toaccount: 'Airline',
  };
  const kept = { ...payment, field2: '9845012345', amount: '99.00' };
  // By default only the number differs from the kept favourite, in its last digit. The amount is a
  // number here but the text '99.00' in the bank's list, and the two must count as equal.
  const offer = (offered: object, number = '9845012346', amount = 99) => {
    desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite: [kept] } });
    return page.evaluate(
      async ([made, options]) => {
        const { fetchFavourites, offerFavourite } = loader.modules[
          './src/kit/favourites/favourites.ts'
        ] as typeof import('../../src/kit/favourites/favourites.ts');
        await fetchFavourites();
        await offerFavourite(made, options);
      },
      [{ ...payment, field2: number, amount }, offered] as const,
    );
  };
  await offer({}, '9845012345');
  await expect(save).toBeHidden();
  await offer({}, '9845012345', 2000);
  await expect(save).toBeVisible();
  // Same amount, other number: the payment is still offered, now with a nickname. The first save
  // is refused, and the button has to stay usable for the second.
  await offer({ nickname: 'recharge' });
  desk.bank.orderFault(testId, 'Favorite_New', { code: 'X' });
  await save.click();
  await read(page, /technical problem/);
  await save.click();
  await read(page, 'Saved to your favourites.');
  await expect(save).toBeHidden();
  const wanted = { tbMbFavourite: { toaccount: 'Airline', nickname: 'recharge' } };
  // An array must match in length too, so there were exactly two requests, and the repeated one
  // kept the nickname.
  expect(saved).toMatchObject([wanted, wanted]);
});
