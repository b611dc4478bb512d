import fastify, { type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import { setTimeout as wait } from 'node:timers/promises';
import { controlRoutes } from '../control/control-routes.ts';
import type { Customer } from '../customers/customers.ts';
import { sessionTokenOf, userRoutes } from '../customers/user-routes.ts';
import { pageRoutes, sendNotFound } from '../pages/page-routes.ts';
import { projectRoutes } from '../projects/project-routes.ts';
import { photoRoutes, uploadAddressRoutes } from '../projects/upload-routes.ts';
import { resourceRoutes } from '../resources/resource-routes.ts';
import { contentTenants } from '../settings.ts';
import type { TenantShop } from '../shop.ts';
import { answerError, notFound, ShopError } from './errors.ts';
import { packAnswers } from './packed-answers.ts';

declare module 'fastify' {
  interface FastifyRequest {
    /** Set on every request below `/api/secure`. */
    customer: Customer;
  }
}

/** Anybody may ask for pages and the public service. */
const largestQuestion = 64 * 1024;
const largestModel = 64 * 1024 * 1024;
const longestId = 500;
/** Time for the largest photo on a slow line; who is slower only keeps a connection busy. */
const longestRequest = 30 * 60_000;

const allowedHeaders = [
  'Content-Type',
  'Range',
  'X-Authentication',
  'X-Client-Version',
  'X-Locale',
  'X-Platform-Type',
  'X-Platform-OS',
  'X-Platform-OS-Version',
  'X-Requested-With',
].join(', ');

/** Everything that one tenant's origin answers. */
export function tenantServer(tenant: TenantShop): FastifyInstance {
  const server = fastify({
    bodyLimit: largestQuestion,
    requestTimeout: longestRequest,
    forceCloseConnections: true,
    routerOptions: { maxParamLength: longestId },
  });
  acceptEmptyJson(server);
  server.setErrorHandler(answerError);
  server.setNotFoundHandler((request, reply) => {
    if (!request.headers.accept?.includes('text/html')) throw notFound('address');
    return sendNotFound(tenant, request, reply);
  });
  server.addHook('onRequest', async (request, reply) => {
    if (!isControl(request)) await admit(tenant, request, reply);
  });
  server.addHook('onSend', async (request, reply) => {
    const { lostAnswer } = tenant.shop.switches;
    const isLost = lostAnswer && request.url.split(/[/?]/).includes(lostAnswer);
    if (isLost && request.method !== 'OPTIONS') reply.raw.destroy();
  });
  packAnswers(server);

  server.get('/tenants.json', () => tenantList(tenant));
  void server.register((scope) => openApi(scope, tenant), { prefix: '/api/public' });
  void server.register((scope) => secureApi(scope, tenant), { prefix: '/api/secure' });
  void server.register((scope) => photoRoutes(scope, tenant));
  void server.register((scope) => pageRoutes(scope, tenant));
  void server.register(
    async (scope) => {
      acceptModels(scope);
      controlRoutes(scope, tenant);
    },
    { prefix: '/control' },
  );
  return server;
}

/** For the routes that are added afterwards. */
function acceptModels(server: FastifyInstance): void {
  server.addHook('onRoute', (route) => void (route.bodyLimit = largestModel));
}

export const tenantList = ({ shop }: Pick<TenantShop, 'shop'>) => ({
  tenants: contentTenants(shop.settings).map(({ tenant, basePath }) => ({
    tenant,
    stage: 'local',
    basePath,
  })),
});

const openApi = async (server: FastifyInstance, tenant: TenantShop) => {
  resourceRoutes(server, tenant);
  userRoutes(server, tenant);
};

async function secureApi(server: FastifyInstance, tenant: TenantShop): Promise<void> {
  server.decorateRequest('customer');
  server.addHook('onRequest', async (request) => {
    const customer = tenant.sessions.customerOf(sessionTokenOf(request), 'app');
    if (!customer) throw new ShopError(401, 'session.missing');
    request.customer = customer;
  });
  server.setNotFoundHandler(() => {
    throw notFound('address');
  });
  server.get('/permissions', ({ customer }) => (customer.isDesigner ? ['GodMode'] : []));
  await server.register(
    async (scope) => {
      acceptModels(scope);
      projectRoutes(scope, tenant);
      uploadAddressRoutes(scope, tenant);
    },
    { prefix: '/project' },
  );
}

/** Angular sends a JSON content type with some requests that have no body. */
function acceptEmptyJson(server: FastifyInstance): void {
  const parse = server.getDefaultJsonParser('error', 'error');
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    if (body === '') done(null, undefined);
    else void parse(request, body.toString(), done);
  });
}

const isControl = (request: FastifyRequest) => /^\/control(?:[/?]|$)/.test(request.url);

/** What holds for every request of an application, whatever it asks for. */
async function admit(
  { shop }: TenantShop,
  request: FastifyRequest,
  reply: FastifyReply,
): Promise<void> {
  const { delay, silent, versionNotSupported } = shop.switches;
  if (silent) {
    reply.hijack();
    request.raw.socket.destroy();
    return;
  }
  void reply.header('cache-control', 'no-store').header('x-content-type-options', 'nosniff');
  if (isForApplications(request)) allowOrigins(reply);
  if (request.method === 'OPTIONS') return void (await reply.code(204).send());
  if (delay > 0) await wait(delay);
  if (!shop.isOpen) throw new ShopError(503, 'shop.starting', 'The content is still being stored.');
  if (versionNotSupported && request.url.startsWith('/api/')) {
    throw new ShopError(400, 'client.VersionNotSupported', 'Switched on by the control page.');
  }
}

/** The pages are for people: no other site may read them in their place. */
const isForApplications = ({ url }: FastifyRequest) =>
  /^\/(?:api\/|photos\/|uploads\/|tenants\.json|auth\/logout)/.test(url);

/** No cookie ever counts here, so every origin may ask: the session travels in a header. */
function allowOrigins(reply: FastifyReply): void {
  void reply
    .header('access-control-allow-origin', '*')
    .header('access-control-allow-methods', 'GET, HEAD, POST, PUT, DELETE')
    .header('access-control-allow-headers', allowedHeaders)
    .header('access-control-max-age', '86400')
    .header('cross-origin-resource-policy', 'cross-origin');
}
