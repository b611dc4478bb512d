import type { TenantShop } from '../shop.ts';
import { hiddenFields, html, type Html } from './html.ts';
import { addressOf, type Visit } from './visit.ts';

interface Page {
  readonly title: string;
  readonly content: Html;
  readonly isWide?: boolean;
}

export function pageHtml(visit: Visit, { title, content, isWide = false }: Page): string {
  const { info } = visit.tenant;
  return html`<!doctype html>
    <html lang="${info.languageTag}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <meta name="referrer" content="same-origin" />
        <title>${title} · Lumavo</title>
        <link rel="icon" type="image/svg+xml" href="/assets/icon.svg" />
        <link rel="stylesheet" href="/assets/shop.css" />
      </head>
      <body>
        ${!visit.isEmbedded && header(visit)}
        <main class="${isWide ? 'wide' : 'narrow'}">${content}</main>
        ${!visit.isEmbedded && footer(visit)}
      </body>
    </html> `.text;
}

const header = (visit: Visit) =>
  html`<header class="site-header">
    <a class="wordmark" href="${addressOf(visit, '/')}">Lumavo</a>
    <nav>
      <a href="${addressOf(visit, '/checkout')}">${visit.texts.cart}</a>
      <a href="${addressOf(visit, '/profile')}">${visit.texts.profile}</a>
      ${isSignedInHere(visit) && html`<a href="${addressOf(visit, '/logout')}">${visit.texts.signOut}</a>`}
    </nav>
  </header>`;

/** Whoever comes from the application signs out there. */
const isSignedInHere = ({ customer, proceedUrl }: Visit) => customer && proceedUrl === '';

const footer = (visit: Visit) =>
  html`<footer class="site-footer">
    <div>
      ${textPagesOf(visit.tenant).map(
        ({ slug, title }) => html`<a href="${addressOf(visit, `/pages/${slug}`)}">${title}</a>`,
      )}
    </div>
  </footer>`;

function textPagesOf({ shop, info }: TenantShop) {
  const pages = shop.database.all<{ slug: string; title: string }>`
    select slug, title from pages where locale = ${info.locale}`;
  return pages.sort((one, other) => one.title.localeCompare(other.title, info.languageTag));
}

const currencySymbols = { EUR: '€', CZK: 'Kč' };

/** Written as in the application: Austrians would put the symbol first, and part thousands by gaps. */
export function money({ tenant }: Visit, amount: number): string {
  const { tenant: country, languageTag, currency } = tenant.info;
  const format = new Intl.NumberFormat(country === 'AT' ? 'de-DE' : languageTag, {
    minimumFractionDigits: 2,
  });
  return `${format.format(amount)}\u00a0${currencySymbols[currency]}`;
}

/** All countries that we deliver to have the same time, wherever the shop itself runs. */
const timeZone = 'Europe/Vienna';

export const longDate = ({ tenant }: Visit, date: Date) =>
  new Intl.DateTimeFormat(tenant.info.languageTag, { dateStyle: 'long', timeZone }).format(date);

export const dateTime = ({ tenant }: Visit, date: Date) =>
  new Intl.DateTimeFormat(tenant.info.languageTag, {
    dateStyle: 'long',
    timeStyle: 'short',
    timeZone,
  }).format(date);

/** The hidden fields of a form; with them the next page belongs to the same visit. */
export const carriedFields = (
  { carried }: Visit,
  own: Readonly<Record<string, string>> = {},
): readonly Html[] => hiddenFields({ ...carried, ...own });
