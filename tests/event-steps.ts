/*
 * Steps shared by the event tests: from opening the app as the organiser to the form for an event
 * of the given type, and the choice of a place in it.
 */
import { expect } from './fixture';
import type { Person } from './person';

/**
 * `exact` applies to strings only; a pattern has to anchor itself.
 */
export const button = ({ page }: Person, name: string | RegExp) => page.getByRole('button', { name, exact: true });

export async function beginEvent(person: Person, type: RegExp) {
  await person.openAs('organiser@quorvel.test');
  await person.press('Create');
  await button(person, /^Event/).click();
  await button(person, /^Silver Lake Sunday Kickers/).click();
  await expect(person.shown('ChooseEventType')).toBeVisible();
  await person.checkAccessibility();
  await button(person, type).click();
}

export async function choosePlace(person: Person) {
  await button(person, /^Location\*/).click();
  await person.page.getByPlaceholder('Enter the event location').fill('Elysian');
  await button(person, /^Elysian Park/).click();
  await expect(button(person, 'Location*, Elysian Park')).toBeVisible();
}
