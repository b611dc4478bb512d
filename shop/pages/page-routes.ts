import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import * as v from 'valibot';
import { cartOf, removeFromCart } from '../cart/cart.ts';
import { orderCart, ordersOf } from '../cart/orders.ts';
import { customerWithPassword, setDesigner, type Customer } from '../customers/customers.ts';
import { sessionTokenOf } from '../customers/user-routes.ts';
import { ShopError } from '../server/errors.ts';
import { acceptForms, isFromOwnPage, isOwnName } from '../server/forms.ts';
import { pageOrigins } from '../settings.ts';
import type { TenantShop } from '../shop.ts';
import { assetRoutes } from './assets.ts';
import { checkoutPage, thanksPage, type CartNotice } from './checkout.ts';
import { profilePage } from './profile.ts';
import { signInPage, type SignInState } from './sign-in.ts';
import { homePage, messagePage, textPage } from './text-pages.ts';
import { takeTypedQuantities } from './typed-quantities.ts';
import { addressOf, isReturnAddress, visitOf, type Visit } from './visit.ts';

const sessionName = 'lumavo-session';

const text = v.optional(v.string(), '');
const nextPage = v.optional(v.picklist(['checkout', 'profile']), 'profile');

/** The pages of the shop that people see: sign-in, cart, account and texts. */
export function pageRoutes(server: FastifyInstance, tenant: TenantShop): void {
  acceptForms(server);
  assetRoutes(server);
  server.addHook('onRequest', async (request, reply) => {
    const isForm = request.method === 'POST';
    if (!isOwnName(request, tenant.basePath) || (isForm && !isFromOwnPage(request))) {
      throw new ShopError(403, 'page.refused');
    }
    void reply.header('content-security-policy', contentRules(tenant));
  });
  signInRoutes(server, tenant);
  signOutRoutes(server, tenant);
  checkoutRoutes(server, tenant);
  profileRoutes(server, tenant);

  server.get('/', (request, reply) => sendPage(reply, homePage(visitOf(tenant, request))));
  server.get('/pages/:slug', (request, reply) => {
    const { slug } = v.parse(v.object({ slug: v.string() }), request.params);
    const page = textPage(visitOf(tenant, request), slug);
    return page ? sendPage(reply, page) : sendNotFound(tenant, request, reply);
  });
}

const sendPage = (reply: FastifyReply, page: string) =>
  reply.type('text/html; charset=utf-8').send(page);

export function sendNotFound(tenant: TenantShop, request: FastifyRequest, reply: FastifyReply) {
  const visit = visitOf(tenant, request);
  const { notFoundTitle: title, notFoundText } = visit.texts;
  return sendPage(reply.code(404), messagePage(visit, { title, text: notFoundText }));
}

/** No script runs here, and forms lead to the shop or back to the application. */
function contentRules({ shop }: TenantShop): string {
  const application = pageOrigins(shop.settings).join(' ');
  return [
    "default-src 'none'",
    "style-src 'self'",
    "font-src 'self'",
    "img-src 'self'",
    "base-uri 'none'",
    `form-action 'self' designer-mobile-client: ${application}`,
    `frame-ancestors 'self' ${application}`,
  ].join('; ');
}

function signInRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const parameters = v.looseObject({ url: text, next: nextPage });
  const credentials = v.looseObject({ email: v.string(), password: v.string() });
  const isRefused = (url: string) => url !== '' && !isReturnAddress(tenant.shop.settings, url);

  server.get('/login', (request, reply) => {
    const visit = visitOf(tenant, request);
    const { url: returnUrl, next } = v.parse(parameters, request.query);
    if (isRefused(returnUrl)) return sendRefusal(reply, visit);
    return sendPage(reply, signInPage(visit, { returnUrl, next }));
  });

  server.post('/login', async (request, reply) => {
    const visit = visitOf(tenant, request);
    const { url: returnUrl, next } = v.parse(parameters, request.body);
    if (isRefused(returnUrl)) return sendRefusal(reply, visit);
    const { email, password } = v.parse(credentials, request.body);
    const customer = await customerWithPassword(tenant.shop.database, email, password);
    if (!customer) {
      const notice = visit.texts.wrongPassword;
      return sendPage(reply.code(403), signInPage(visit, { returnUrl, next, email, notice }));
    }
    return reply.redirect(addressAfterSignIn(visit, customer, { returnUrl, next }), 303);
  });
}

function addressAfterSignIn(visit: Visit, customer: Customer, state: SignInState): string {
  const { sessions } = visit.tenant;
  if (state.returnUrl === '') {
    return addressOf(visit, `/${state.next}`, { access_token: sessions.openPage(customer) });
  }
  const url = new URL(state.returnUrl);
  url.searchParams.set('sname', sessionName);
  url.searchParams.set('sid', sessions.open(customer));
  return url.href;
}

function sendRefusal(reply: FastifyReply, visit: Visit) {
  const { badReturnTitle: title, badReturnText } = visit.texts;
  return sendPage(reply.code(400), messagePage(visit, { title, text: badReturnText }));
}

function signOutRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const parameters = v.looseObject({ url: text, access_token: text });

  server.get('/auth/logout', (request, reply) => {
    tenant.sessions.close(sessionTokenOf(request));
    return reply.type('text/plain; charset=utf-8').send('signed out');
  });

  server.get('/logout', (request, reply) => {
    const { url, access_token: token } = v.parse(parameters, request.query);
    tenant.sessions.close(token);
    if (isReturnAddress(tenant.shop.settings, url)) return reply.redirect(url, 303);
    const visit = visitOf(tenant, request);
    if (url !== '') return sendRefusal(reply, visit);
    return sendPage(
      reply,
      messagePage(visit, { title: visit.texts.signedOut, text: visit.texts.signInText }),
    );
  });
}

/** Without a valid token the page asks to sign in and comes back by itself. */
function sendSignIn(reply: FastifyReply, visit: Visit, next: SignInState['next']) {
  const notice = visit.texts.signInFirst;
  return sendPage(reply, signInPage(visit, { returnUrl: '', next, notice }));
}

function checkoutRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const button = { action: text, remove: text, seal: text };
  const form = v.objectWithRest(button, v.string());
  const notice = v.optional(v.picklist(['newTotal', 'cartChanged']));
  const parameters = v.looseObject({ order: text, notice });

  server.get('/checkout', (request, reply) => {
    const visit = visitOf(tenant, request);
    const { customer } = visit;
    const shown = v.parse(parameters, request.query);
    // An empty cart would look as if nothing had been ordered; the account names the order.
    if (!customer) return sendSignIn(reply, visit, shown.order ? 'profile' : 'checkout');
    const order = ordersOf(tenant, customer).find(({ number }) => String(number) === shown.order);
    if (order) return sendPage(reply, thanksPage(visit, order.number));
    return sendPage(reply, checkoutPage(visit, cartOf(tenant, customer), shown.notice));
  });

  server.post('/checkout', (request, reply) => {
    const visit = visitOf(tenant, request);
    const { customer } = visit;
    if (!customer) return sendSignIn(reply, visit, 'checkout');
    const { action, remove, seal, ...fields } = v.parse(form, request.body);
    const hasTyped = takeTypedQuantities(tenant, customer, fields);
    if (remove !== '') removeFromCart(tenant, customer, remove);
    const outcome = action === 'order' ? orderShownCart(tenant, customer, { seal, hasTyped }) : {};
    // A page that answers the form itself sends it again when it is reloaded.
    return reply.redirect(addressOf(visit, '/checkout', outcome), 303);
  });
}

/** A typed quantity makes another sum, which is shown before it is ordered. */
function orderShownCart(
  tenant: TenantShop,
  customer: Customer,
  { seal, hasTyped }: { readonly seal: string; readonly hasTyped: boolean },
): { readonly order: string } | { readonly notice: CartNotice } {
  if (hasTyped) return { notice: 'newTotal' };
  const number = orderCart(tenant, customer, seal);
  return number === undefined ? { notice: 'cartChanged' } : { order: String(number) };
}

function profileRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const form = v.looseObject({ designer: v.picklist(['on', 'off']) });

  server.get('/profile', (request, reply) => {
    const visit = visitOf(tenant, request);
    const { customer } = visit;
    if (!customer) return sendSignIn(reply, visit, 'profile');
    return sendPage(reply, profilePage(visit, customer, ordersOf(tenant, customer)));
  });

  server.post('/profile', (request, reply) => {
    const visit = visitOf(tenant, request);
    if (!visit.customer) return sendSignIn(reply, visit, 'profile');
    const { designer } = v.parse(form, request.body);
    setDesigner(tenant.shop.database, visit.customer, designer === 'on');
    return reply.redirect(addressOf(visit, '/profile'), 303);
  });
}
