import type { FastifyRequest } from 'fastify';
import * as v from 'valibot';
import type { Customer } from '../customers/customers.ts';
import { pageOrigins, type ShopSettings } from '../settings.ts';
import type { TenantShop } from '../shop.ts';
import { texts, type PageTexts } from './texts.ts';

const text = v.optional(v.string(), '');

const parameters = v.looseObject({
  access_token: text,
  embedProceedUrl: text,
  embed: text,
  cookieConsent: text,
});

/**
 * One look at a page. It is signed in by the token in its address, never by a cookie, so no other
 * site can act for the customer.
 */
export interface Visit {
  readonly tenant: TenantShop;
  readonly texts: PageTexts;
  readonly customer: Customer | undefined;
  /** Shown inside the application: without the shop's own header and footer. */
  readonly isEmbedded: boolean;
  /** Where "keep designing" leads; empty when the page was opened by itself. */
  readonly proceedUrl: string;
  readonly carried: Readonly<Record<string, string>>;
}

export function visitOf(tenant: TenantShop, request: FastifyRequest): Visit {
  const source = request.method === 'POST' ? request.body : request.query;
  const { access_token, embedProceedUrl, embed, cookieConsent } = v.parse(parameters, source ?? {});
  const proceedUrl = isReturnAddress(tenant.shop.settings, embedProceedUrl) ? embedProceedUrl : '';
  return {
    tenant,
    proceedUrl,
    texts: texts[tenant.info.language],
    customer: tenant.sessions.customerOf(access_token, 'page'),
    isEmbedded: embed === '1' || embed === 'true',
    carried: { access_token, embedProceedUrl: proceedUrl, embed, cookieConsent },
  };
}

const appScheme = 'designer-mobile-client:';
const returnPath = '/_device/return';

/** A session travels to this address: only the application itself may be behind it. */
export function isReturnAddress(settings: ShopSettings, address: string): boolean {
  const url = URL.parse(address);
  if (!url) return false;
  if (url.protocol === appScheme) return true;
  const hasPassword = url.username !== '' || url.password !== '';
  return pageOrigins(settings).includes(url.origin) && url.pathname === returnPath && !hasPassword;
}

/** An address of the shop that keeps the visit signed in and on its way. */
export function addressOf(
  visit: Pick<Visit, 'carried'>,
  path: string,
  changes: Readonly<Record<string, string>> = {},
): string {
  const query = Object.entries({ ...visit.carried, ...changes }).filter(
    ([, value]) => value !== '',
  );
  return query.length > 0 ? `${path}?${new URLSearchParams(query).toString()}` : path;
}
