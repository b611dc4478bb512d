import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import * as v from 'valibot';
import { notFound } from '../server/errors.ts';
import type { KeptAnswer, TenantShop } from '../shop.ts';
import { majorMinorOf } from './app-version.ts';
import { readBlob } from './blobs.ts';
import { onDemandInfo } from './bundle-info.ts';
import { readPackage } from './packages.ts';
import { fileVersion, versionTree } from './version-tree.ts';

interface StoredFile {
  readonly mime_type: string;
  readonly checksum: string;
}

/** What devices download, below `/api/public`. */
export function resourceRoutes(server: FastifyInstance, tenant: TenantShop): void {
  const { shop, basePath } = tenant;
  const { database } = shop;

  server.get('/resource/all/latest/versionInfo', (request, reply) => {
    const version = clientVersionOf(request, tenant);
    const answer = shop.remember(`tree ${tenant.info.tenant} ${version}`, () =>
      versionTree(database, { tenant: tenant.info.tenant, version, basePath }),
    );
    return sendKept(request, reply, answer);
  });

  server.get('/on-demand-resource/versionInfo', (request, reply) => {
    const answer = shop.remember(`on-demand ${tenant.info.tenant}`, () =>
      onDemandInfo(database, { tenant: tenant.info.tenant, basePath }, shop.switches.bundles),
    );
    return sendKept(request, reply, answer);
  });

  server.get('/resource/:resourceId/latest', (request, reply) => {
    const { resourceId } = v.parse(v.object({ resourceId: v.string() }), request.params);
    const file = findResource(tenant, resourceId);
    if (!file) throw notFound('resource');
    return reply.type(file.mime_type).send(readBlob(database, file.checksum));
  });

  server.get('/resource/:resourceId/:version', (request, reply) => {
    const path = v.object({ resourceId: v.string(), version: v.string() });
    const { resourceId, version } = v.parse(path, request.params);
    const { mimeType, bytes } = readFile(tenant, resourceId, version);
    void reply
      .type(mimeType)
      .header('cache-control', 'public, max-age=31536000, immutable')
      .header('accept-ranges', 'bytes');
    return sendRest(reply, bytes, request.headers.range);
  });
}

/** Devices whose connection broke ask for what they still lack. */
function sendRest(reply: FastifyReply, bytes: Buffer, range = ''): FastifyReply {
  const [, first] = /^bytes=(\d+)-$/.exec(range) ?? [];
  if (first === undefined) return reply.send(bytes);
  const start = Number(first);
  if (start >= bytes.length) {
    return reply.code(416).header('content-range', `bytes */${bytes.length}`).send();
  }
  const place = `bytes ${start}-${bytes.length - 1}/${bytes.length}`;
  return reply.code(206).header('content-range', place).send(bytes.subarray(start));
}

/** Every start of every device asks for these. */
function sendKept(
  request: FastifyRequest,
  reply: FastifyReply,
  { json, packed }: KeptAnswer,
): FastifyReply {
  void reply.type('application/json').header('vary', 'accept-encoding');
  const takesPacked = /\bgzip\b/.test(String(request.headers['accept-encoding']));
  return takesPacked ? reply.header('content-encoding', 'gzip').send(packed) : reply.send(json);
}

function clientVersionOf(request: FastifyRequest, { shop }: TenantShop): string {
  const header = request.headers['x-client-version'];
  const version = typeof header === 'string' ? majorMinorOf(header) : undefined;
  return version ?? majorMinorOf(shop.settings.appVersion) ?? '';
}

function readFile(tenant: TenantShop, resourceId: string, version: string) {
  const { database } = tenant.shop;
  const file = findResource(tenant, resourceId);
  const current =
    file && fileVersion(file) === version ? file : findBundleFile(tenant, resourceId, version);
  if (current) return { mimeType: current.mime_type, bytes: readBlob(database, current.checksum) };
  const bytes = readPackage(database, version);
  if (!bytes) throw notFound('resource');
  return { mimeType: 'application/zip', bytes: Buffer.from(bytes) };
}

/** The version that an id carries is left open in the stored one; "fonts-metadata-1.14" keeps its. */
function findResource({ shop, info }: TenantShop, id: string) {
  const openId = id.replace(/-\d+\.\d+(?=-|$)/, '-<mm>');
  return shop.database.get<StoredFile & { readonly edition: number }>`
    select mime_type, checksum, edition from resources
    where tenant = ${info.tenant} and id in (${id}, ${openId}) order by id = ${id} desc`;
}

function findBundleFile({ shop }: TenantShop, id: string, version: string) {
  return shop.database.get<StoredFile>`
    select mime_type, checksum from bundle_files where id = ${id} and version = ${Number(version)}`;
}
