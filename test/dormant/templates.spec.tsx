/*
 * Takes the templates of a form through their whole life: two texts are saved under names, a taken
 * name is refused, one text is painted back, and both are deleted. The form exists only for this
 * test and has a single field. The steps build on each other, because the list opened later shows
 * what the saves before it kept.
 */
import { Field } from '../../src/kit/field/Field.tsx';
import { Form } from '../../src/kit/form/Form.tsx';
import { fieldsOf } from '../../src/kit/form/Text.tsx';
import { expect, test } from '../desk.ts';
import { onScreen, tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const gift = fieldsOf<{ greeting: string }>();

test('what a screen holds is kept under a name, painted back and deleted', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Gift', {
    body: (
      <Form id="gift" node="Gift" iface="Gift_Req">
        <Field label="Greeting" field={gift.greeting} />
      </Form>
    ),
  });
  await launch(page, 'Gift');
  await onScreen(page, 'Gift');
  const greeting = page.getByLabel('Greeting');
  const save = async (text: string, name: string) => {
    await greeting.fill(text);
    await page.evaluate(() => fernlight.template.saveTemplate());
    await page.getByLabel('Name').fill(name);
    await page.getByRole('button', { name: 'Save' }).click();
    // The message is read before the tap on OK answers it.
    const said = (await page.locator('#popup_content').textContent())?.trim();
    await page.locator('#popup_ok').click();
    return said;
  };
  const kept = 'Your template has been saved.';
  // Both kinds of quotes are in the text, so the field gets it back unchanged only if nothing on
  // the way trips over them.
  expect(await save('Happy "birthday", O\'Neil', 'Birthday')).toBe(kept);
  expect(await save('Happy Diwali', 'Diwali')).toBe(kept);
  expect(await save('Something else', 'Diwali')).toMatch('could not be saved');

  await page.evaluate(() => fernlight.template.showTemplates());
  const list = page.getByRole('dialog', { name: 'Templates' });
  const boxes = list.getByRole('checkbox');
  await expect(boxes).toHaveCount(2);
  await list.locator('label').first().click();
  await list.getByRole('button', { name: 'Use' }).click();
  // The refused save left 'Something else' in the field, so this value can only come from the
  // template.
  await expect(greeting).toHaveValue('Happy "birthday", O\'Neil');

  await page.evaluate(() => fernlight.template.showTemplates());
  await expect(boxes).toHaveCount(2);
  // `all()` doesn't wait for elements, which is why the count is awaited first.
  for (const box of await boxes.all()) await tick(box);
  await list.getByRole('button', { name: 'Delete' }).click();
  await expect(boxes).toHaveCount(0);
});
