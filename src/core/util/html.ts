import DOMPurify from 'dompurify';
import { escape } from 'es-toolkit';

const STYLED_TAGS = ['p', 'span'];

/** Keeps harmless elements; of their attributes only the style of paragraphs and text runs. */
export function sanitizeRichText(html: string): string {
  return DOMPurify.sanitize(html, {
    FORBID_TAGS: ['style'],
    ALLOWED_ATTR: [],
    ADD_ATTR: (attribute, tag) => attribute === 'style' && STYLED_TAGS.includes(tag),
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
  });
}

/** Makes HTML that shows the text as it is, markup included. */
export function sanitizePlainText(text: string): string {
  return escape(text);
}
