import type { ContentPage } from '../content-types.ts';
import { backToDesigning } from './checkout.ts';
import { html } from './html.ts';
import { pageHtml } from './layout.ts';
import type { Visit } from './visit.ts';

export function textPage(visit: Visit, slug: string): string | undefined {
  const { shop, info } = visit.tenant;
  const page = shop.database.get<{ title: string; sections: string }>`
    select title, sections from pages where locale = ${info.locale} and slug = ${slug}`;
  if (!page) return undefined;
  const sections = JSON.parse(page.sections) as ContentPage['sections'];
  const content = html`<article class="text">
    <h1>${page.title}</h1>
    ${sections.map(
      ({ heading, paragraphs }) =>
        html`${heading && html`<h2>${heading}</h2>`}
        ${paragraphs.map((paragraph) => html`<p>${paragraph}</p>`)}`,
    )}
  </article>`;
  return pageHtml(visit, { title: page.title, content });
}

export function homePage(visit: Visit): string {
  const { homeTitle, homeText, home } = visit.texts;
  return messagePage(visit, { title: home, heading: homeTitle, text: homeText });
}

export function messagePage(
  visit: Visit,
  message: { readonly title: string; readonly heading?: string; readonly text: string },
): string {
  const content = html`<h1>${message.heading ?? message.title}</h1>
    <p class="lead">${message.text}</p>
    ${backToDesigning(visit, 'primary')}`;
  return pageHtml(visit, { title: message.title, content });
}
