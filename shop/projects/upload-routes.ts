import type { FastifyInstance } from 'fastify';
import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { extname } from 'node:path';
import type { Readable } from 'node:stream';
import * as v from 'valibot';
import { ShopError } from '../server/errors.ts';
import type { TenantShop } from '../shop.ts';
import { projectsOf, requireProject } from './project-requests.ts';
import { Uploads } from './uploads.ts';

const byteCount = v.pipe(v.number(), v.integer(), v.minValue(1));
const byteText = v.pipe(v.string(), v.transform(Number), byteCount);
const resourcePath = v.object({ resourceId: v.string() });
const announcements = v.array(v.object({ resourceId: v.string(), contentLength: byteCount }));

/** Asking for upload addresses and confirming uploads, below `/api/secure/project`. */
export function uploadAddressRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const uploads = new Uploads(tenant);

  server.get('/:projectId/uploadPreview', (request) => {
    const id = requireProject(tenant, request);
    const query = v.parse(v.object({ 'content-length': byteText }), request.query);
    return uploads.previewAddressFor(request.customer, id, query['content-length']);
  });

  server.post('/:projectId/resources/requestUploadUrlsBulkV2', (request) => {
    const id = requireProject(tenant, request);
    return v.parse(announcements, request.body).map(({ resourceId, contentLength }) => ({
      resourceId,
      url: uploads.addressFor(request.customer, id, resourceId, contentLength),
    }));
  });

  server.get('/:projectId/resource/:resourceId/uploadV2', (request) => {
    const id = requireProject(tenant, request);
    const { resourceId } = v.parse(resourcePath, request.params);
    const { contentLength } = v.parse(v.object({ contentLength: byteText }), request.query);
    return { url: uploads.addressFor(request.customer, id, resourceId, contentLength) };
  });

  server.post('/resources/:resourceId/confirmUpload', async (request, reply) => {
    const { resourceId } = v.parse(resourcePath, request.params);
    await uploads.confirm(request.customer, projectsOf(tenant, request), resourceId);
    return reply.code(204).send();
  });
}

/** The addresses themselves: they hold their permission and are used without a session. */
export function photoRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const uploads = new Uploads(tenant);
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', (_request, payload, done) => done(null, payload));

  server.put('/uploads/:id', async (request, reply) => {
    const { id } = v.parse(v.object({ id: v.string() }), request.params);
    await uploads.receive(id, request.body as Readable);
    return reply.code(204).send();
  });

  server.get('/photos/:file/:longEdge', async (request, reply) => {
    const { file, longEdge } = v.parse(
      v.object({ file: v.string(), longEdge: byteText }),
      request.params,
    );
    const { until, key } = v.parse(v.object({ until: byteText, key: v.string() }), request.query);
    const path = `/photos/${file}/${longEdge}`;
    if (!tenant.photoAddresses.isValid(path, until, key)) throw new ShopError(403, 'photo.expired');
    const scaled = await tenant.shop.photoFiles.scaled(file, longEdge);
    const { size } = await stat(scaled);
    return reply
      .type(mimeTypes[extname(scaled)] ?? 'image/jpeg')
      .header('content-length', size)
      .header('cache-control', 'private, max-age=7200')
      .send(createReadStream(scaled));
  });
}

const mimeTypes: Readonly<Record<string, string>> = { '.png': 'image/png', '.webp': 'image/webp' };
