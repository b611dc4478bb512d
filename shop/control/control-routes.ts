import type { FastifyInstance, FastifyRequest } from 'fastify';
import * as v from 'valibot';
import { describeError, ShopError } from '../server/errors.ts';
import { acceptForms, isFromOwnPage } from '../server/forms.ts';
import { tenantPort } from '../settings.ts';
import type { TenantShop } from '../shop.ts';
import { control, controlAction } from './control-actions.ts';
import { controlPage } from './control-page.ts';
import { controlState } from './control-state.ts';
import { importDesign } from './import-design.ts';

/** Buttons and JSON that make the shop change its mind, for this machine only. */
export function controlRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const { shop } = tenant;
  acceptForms(server);
  acceptDesigns(server);
  server.addHook('onRequest', async (request, reply) => {
    requireThisMachine(request, tenant);
    void reply.header('cache-control', 'no-store').header('x-frame-options', 'DENY');
  });

  server.get('/', (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(controlPage(controlState(tenant))),
  );
  server.get('/api', () => controlState(tenant));

  server.post('/', async (request, reply) => {
    await control(shop, v.parse(controlAction, request.body));
    return reply.redirect('/control', 303);
  });
  server.post('/api', async (request) => {
    await control(shop, v.parse(controlAction, request.body));
    return controlState(tenant);
  });

  server.post('/import', async (request, reply) => {
    try {
      importDesign(shop, v.parse(v.instance(Uint8Array), request.body));
      return await reply.redirect('/control', 303);
    } catch (error) {
      const { status, message } = describeError(error);
      const page = controlPage(controlState(tenant), `Nothing was imported. ${message}`);
      return reply.code(status).type('text/html; charset=utf-8').send(page);
    }
  });
  server.post('/api/import', (request) => ({
    bundleIds: importDesign(shop, v.parse(v.instance(Uint8Array), request.body)),
  }));
}

function acceptDesigns(server: FastifyInstance): void {
  server.addContentTypeParser('application/zip', { parseAs: 'buffer' }, (_request, body, done) =>
    done(null, body),
  );
  server.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, (request, body, done) =>
    done(null, onlyFileOf(request, Buffer.from(body))),
  );
}

/** The page's import form sends one file and nothing else. */
function onlyFileOf(request: FastifyRequest, body: Buffer): Buffer {
  const boundary = /boundary="?([^";]+)/.exec(request.headers['content-type'] ?? '')?.[1] ?? '';
  const start = body.indexOf('\r\n\r\n') + 4;
  return body.subarray(start, body.lastIndexOf(`\r\n--${boundary}`));
}

/**
 * The name in `Host` keeps out pages that had their own name point to this machine, `Origin` every
 * other page that sends a form here.
 */
function requireThisMachine(request: FastifyRequest, { shop, info, basePath }: TenantShop): void {
  const { remoteAddress = '', localAddress } = request.socket;
  const isLocal = /^(?:::ffff:)?127\.|^::1$/.test(remoteAddress) || remoteAddress === localAddress;
  const port = tenantPort(shop.settings, info.tenant);
  const names = [new URL(basePath).host, `127.0.0.1:${port}`, `localhost:${port}`];
  const isOwnName = names.includes(request.headers.host ?? '');
  const isAllowed = isLocal && isOwnName && isFromOwnPage(request);
  if (!isAllowed) throw new ShopError(403, 'control.refused');
}
