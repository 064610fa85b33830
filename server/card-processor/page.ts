import { type Html, showPage, webPage } from '@server/core/web-page';
import { html } from 'hono/html';

const STYLE = `
body { margin: 0 auto; max-width: 480px; padding: 32px 24px; font: 16px/1.5 system-ui, sans-serif; color: #1a1f36; }
h1 { margin: 0 0 8px; font-size: 24px; line-height: 1.25; }
h2 { margin: 32px 0 0; font-size: 18px; }
p { margin: 8px 0 24px; color: #4f566b; }
dl { display: grid; grid-template-columns: 1fr auto; gap: 8px 16px; margin: 16px 0; }
dd { margin: 0; text-align: right; }
button { display: block; width: 100%; min-height: 48px; margin: 12px 0; padding: 12px 16px; border: 1px solid #635bff;
  border-radius: 6px; background: #fff; color: #4b45c6; font: inherit; font-weight: 600; cursor: pointer; }
button:first-of-type { background: #635bff; color: #fff; }
button:focus-visible { outline: 2px solid #1a1f36; outline-offset: 2px; }`;

/** A page of the card processor, or the page of the app's site that it redirects to. */
export const processorPage = (title: string, content: Html, status?: number): Promise<Response> =>
  showPage(webPage(title, STYLE, html`<h1>${title}</h1>${content}`), status);
