import { html, raw } from 'hono/html';

export type Html = ReturnType<typeof html>;

/**
 * The HTML document around every page of the server. The style is inserted unescaped, so it must never hold user input.
 */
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

export const showPage = async (page: Html, status = 200) =>
  new Response(String(await page), { status, headers: { 'Content-Type': 'text/html; charset=UTF-8' } });
