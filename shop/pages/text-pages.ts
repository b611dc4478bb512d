import { designAddress } from '../settings.ts';
import { backToDesigning } from './checkout.ts';
import { html } from './html.ts';
import { pageHtml } from './layout.ts';
import { storedPage } from './stored-page.ts';
import type { Visit } from './visit.ts';

export function textPage(visit: Visit, slug: string): string | undefined {
  const page = storedPage(visit.tenant, slug);
  if (!page) return undefined;
  const content = html`<article class="text">
    <h1>${page.title}</h1>
    ${page.sections.map(
      ({ heading, paragraphs }) =>
        html`${heading && html`<h2>${heading}</h2>`}
        ${paragraphs.map((paragraph) => html`<p>${withMailLinks(paragraph)}</p>`)}`,
    )}
  </article>`;
  return pageHtml(visit, { title: page.title, content });
}

const withMailLinks = (text: string) =>
  text
    .split(/(\S+@\S+\w)/)
    .map((piece, place) => (place % 2 ? html`<a href="mailto:${piece}">${piece}</a>` : piece));

/** What the shop sells, with the catalogue's own pictures; every card leads to the application. */
export function homePage(visit: Visit): string {
  const { homeTitle, homeText, home } = visit.texts;
  const { catalogue, shop } = visit.tenant;
  const content = html`<h1>${homeTitle}</h1>
    <p class="lead">${homeText}</p>
    <ul class="shelf">
      ${catalogue.selection.rootCategory.subCategories.map(({ displayInfo }) => {
        const [picture] = displayInfo.previewImages ?? [];
        const source = picture && `/api/public/resource/${encodeURIComponent(picture)}/latest`;
        return html`<li>
          <a href="${designAddress(shop.settings)}">
            ${source && html`<img src="${source}" alt="" />`}
            <h2>${displayInfo.name}</h2>
          </a>
        </li>`;
      })}
    </ul>
    ${backToDesigning(visit, 'primary')}`;
  return pageHtml(visit, { title: home, content, isWide: true });
}

export function messagePage(
  visit: Visit,
  { title, text }: { readonly title: string; readonly text: string },
): string {
  const content = html`<h1>${title}</h1>
    <p class="lead">${text}</p>
    ${backToDesigning(visit, 'primary')}`;
  return pageHtml(visit, { title, content });
}
