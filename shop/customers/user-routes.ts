import type { FastifyInstance, FastifyRequest } from 'fastify';
import * as v from 'valibot';
import type { TenantShop } from '../shop.ts';

const flag = v.optional(v.picklist(['true', 'false', '1', '0']), 'false');
const redirectQuery = v.object({ cookieConsent: flag, embed: flag });

export function sessionTokenOf(request: FastifyRequest): string {
  const header = request.headers['x-authentication'];
  return typeof header === 'string' ? header : '';
}

/** Who is signed in and where the shop's own pages are, below `/api/public`. */
export function userRoutes(server: FastifyInstance, tenant: TenantShop): void {
  server.get('/versionCheck', () => ({}));

  server.get('/currentUser', (request, reply) => {
    const customer = tenant.sessions.customerOf(sessionTokenOf(request), 'app');
    const user = customer ? { userId: customer.id, firstName: customer.firstName } : null;
    return reply.type('application/json').send(JSON.stringify(user));
  });

  for (const page of ['checkout', 'profile', 'logout'] as const) {
    server.get(`/redirect/${page}`, (request) => {
      const query = v.parse(redirectQuery, request.query);
      const url = new URL(`/${page}`, tenant.basePath);
      for (const [name, value] of Object.entries(query)) {
        url.searchParams.set(name, value === 'true' || value === '1' ? '1' : '0');
      }
      return { url: url.href, token: pageToken(tenant, sessionTokenOf(request)) };
    });
  }

  server.post('/setMeACookie', (_request, reply) => reply.code(204).send());
}

/** Signed out there is no token: the page then asks to sign in, and a logout has nothing to end. */
function pageToken({ sessions }: TenantShop, appToken: string): string {
  const customer = sessions.customerOf(appToken, 'app');
  return customer ? sessions.openPage(customer, appToken) : '';
}
