import { html, raw } from 'hono/html';

export type Html = ReturnType<typeof html>;

/** The frame of every web page that the server shows. The style is its own; what goes into the content is escaped. */
export const webPage = (title: string, style: string, content: Html) => html`<!doctype html>
  <html lang="en">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>${raw(style)}</style>
    </head>
    <body>
      ${content}
    </body>
  </html>`;

/** For calls that answer with a whole response. */
export const showPage = async (page: Html, status = 200) =>
  new Response(String(await page), { status, headers: { 'Content-Type': 'text/html; charset=UTF-8' } });
