import { everywhere } from '../language.ts';
import type { Texts } from './text.ts';

const pageOf: Readonly<Record<string, string>> = {
  'IMPRESSUM.LINK': 'imprint',
  'GENERAL_CONDITIONS.LINK': 'terms',
  'PRIVACY_STATEMENT.LINK': 'privacy',
  'PAYMENT_DETAILS.LINK': 'payment',
  'SHIPPING_INFORMATION.LINK': 'shipping',
  'HELP.FAQ.LINK': 'help',
  'PRODUCTS.ADD_INFO_URL.LINK': 'shipping',
  'PRODUCTS.MORE_PRODUCTS.CONTENT_URL.LINK': 'feedback',
  'PHOTO_FORMAT_SELECTION.MORE_INFO_LINK': 'print-formats',
  'RAISED_PRINT.MORE_INFO_LINK': 'raised-print',
  'RAISED_PRINT.PHOTOBOOK.MORE_INFO_LINK': 'raised-print',
  'CONTACT.WEB': 'contact',
};

/** Ways to reach the shop; the addresses of its pages depend on where the tenant's shop runs. */
export function contactTexts(basePath: string): Texts {
  const links = Object.entries(pageOf).map(([key, slug]) => [
    key,
    everywhere(`${basePath}/pages/${slug}`),
  ]);
  return {
    ...(Object.fromEntries(links) as Texts),
    'CONTACT.HOMEPAGE': everywhere(basePath),
    'CONTACT.MAIL': {
      de: 'hallo@lumavo.example',
      cs: 'ahoj@lumavo.example',
      sk: 'ahoj@lumavo.example',
    },
    'RATE.FEEDBACK.MAIL': everywhere('feedback@lumavo.example'),
    // The Slovak shop has no telephone line.
    'CONTACT.PHONE': {
      de: '+49 30 5550 1840',
      at: '+43 1 555 01 84',
      cs: '+420 555 018 400',
      sk: '',
    },
  };
}
