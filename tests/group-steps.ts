import { button } from './event-steps';
import type { Person } from './person';

/** Opens the group wizard from Explore and fills it in for a public soccer team, up to the step that asks for its name. */
export async function beginGroup(person: Person) {
  const { page, press, shown } = person;
  await page.getByTestId('tab-Explore').click();
  await shown('Explore').getByRole('tab', { name: 'Groups' }).click();
  await press('Create');
  await press('Next');

  await button(person, /Choose Privacy/).click();
  await page.getByRole('radio', { name: /^Public/ }).click();
  await button(person, /Sports Type/).click();
  await page.getByRole('checkbox', { name: 'Soccer', exact: true }).click();
  await press('Done');
  await button(person, /Group Type/).click();
  await page.getByRole('radio', { name: 'Team' }).click();
  await press('Done');
  await button(person, /^Age/).click();
  await press('Adult');
  await button(person, /^Gender/).click();
  await press('Co-ed');
  await press('Next');

  for (const name of ['Soccer', 'Futsal', 'Tryouts', 'Next']) await press(name);
}
