import { type Html, webPage } from '@server/core/web-page';
import { addressOf } from '@server/pictures/photo';
import type { StoredEvent } from '@server/world/events';
import { listedGroups, type StoredGroup } from '@server/world/groups';
import type { World } from '@server/world/world';
import { html } from 'hono/html';
import { EEventType } from '@/foundation/enums';

/** The public web site, as far as the app links to it. */

const STYLE = `
body { margin: 0 auto; max-width: 640px; padding: 24px; font: 16px/1.5 system-ui, sans-serif; color: #222; }
img { width: 100%; border-radius: 8px; }
h1 { font-size: 24px; line-height: 1.25; }
h2 { font-size: 18px; }
a { color: #ce090f; }
small { color: #676767; }`;

const page = (title: string, content: Html) => webPage(`${title} · Quorvel`, STYLE, html`<h1>${title}</h1>${content}`);

const homePage = (world: World) =>
  page(
    'Your local sports community',
    html`<p>Find groups, events and trainings near you, or run your own team.</p>
      <ul>
        ${listedGroups(world).map(({ slug, name }) => html`<li><a href="/${slug}">${name}</a></li>`)}
      </ul>`,
  );

const groupPage = (world: World, { id, name, description, photo, location }: StoredGroup) =>
  page(
    name,
    html`${photo && html`<img src="${addressOf(photo)}" alt="" />`}
      <p>${description}</p>
      <p><small>${location.city}, ${location.state}</small></p>
      <ul>
        ${world.events
          .filter(
            ({ groupId, eventType, isCanceled, schedule }) =>
              groupId === id &&
              eventType === EEventType.PublicEvent &&
              !isCanceled &&
              schedule.onEnd > new Date().toISOString(),
          )
          .map((event) => html`<li>${event.title}, ${timeOf(event)}</li>`)}
      </ul>`,
  );

const eventPage = ({ title, description, photo, schedule, ...event }: StoredEvent) =>
  page(
    title,
    html`${photo && html`<img src="${addressOf(photo)}" alt="" />`}
      <p>${timeOf({ ...event, schedule })}<br />${schedule.location.placeName}, ${schedule.location.address}</p>
      <p>${description}</p>`,
  );

const timeOf = ({ schedule }: Pick<StoredEvent, 'schedule'>) =>
  new Date(`${schedule.onStart}Z`).toLocaleString('en-US', {
    dateStyle: 'full',
    timeStyle: 'short',
    timeZone: schedule.timeZone,
  });

/** The page of the community at an address. Nobody is signed in on the site, so what is not public has none. */
export function publicPage(world: World, path: string): Html | undefined {
  const [slug, word, id] = path.split('/').slice(1);
  if (!slug) return homePage(world);
  const event = word === 'events' ? world.events.find((known) => known.id === Number(id)) : undefined;
  if (event?.eventType === EEventType.PublicEvent) return eventPage(event);
  const group = listedGroups(world).find((known) => known.slug === slug);
  return group && groupPage(world, group);
}

export const termsPage = () =>
  page(
    'Terms of service',
    html`<p>This is a local server for trying and developing the app. Its data stays on this machine.</p>
      <p>Be kind to each other, on the field and off it.</p>`,
  );

export const privacyPage = () =>
  page('Privacy policy', html`<p>This server keeps what you enter in a file on this machine and sends it nowhere.</p>`);

export const helpPage = () =>
  page(
    'Help center',
    html`<h2>I forgot my password</h2>
      <p>Choose "Forgot Password" on the log-in page. A code comes by e-mail; type it in and choose a new password.</p>
      <h2>I don't get the e-mail</h2>
      <p>On this local server no mail leaves the machine: all of them stand on <a href="/mails">the page of mails</a>.</p>`,
  );

export const feedbackPage = () =>
  page('Feedback', html`<p>This local server takes no feedback. On the real site, a form stands here.</p>`);

export const demoPage = () =>
  page('Get a demo', html`<p>This local server books no demos. On the real site, a calendar stands here.</p>`);

/** The mails that the server would send, newest first. */
export const mailPage = ({ mails }: World) =>
  page(
    'Mails',
    mails.length
      ? html`${mails.toReversed().map(
          ({ to, subject, text, onSent }) => html`<h2>${subject}</h2>
            <p><small>To ${to}, ${new Date(`${onSent}Z`).toLocaleString('en-US')}</small></p>
            <p style="white-space: pre-line">${text}</p>
            <hr />`,
        )}`
      : html`<p>No mail was sent yet. What the server would send, such as the code for a new password, stands here.</p>`,
  );
