import type { FastifyInstance, FastifyRequest } from 'fastify';
import { isIP } from 'node:net';

/** Reads what the shop's pages send by their forms. */
export function acceptForms(server: FastifyInstance): void {
  const type = 'application/x-www-form-urlencoded';
  server.addContentTypeParser(type, { parseAs: 'string' }, (_request, body, done) => {
    done(null, Object.fromEntries(new URLSearchParams(body.toString())));
  });
}

/** Other sites can send a form here, too, but browsers say where it comes from. */
export const isFromOwnPage = ({ headers: { host, origin } }: FastifyRequest): boolean =>
  origin === undefined || origin === `http://${host}`;

/** A stranger's page can point its own name to this machine, and would read our pages as its own. */
export function isOwnName({ headers: { host } }: FastifyRequest, basePath: string): boolean {
  const name = URL.parse(`http://${host}`)?.hostname ?? '';
  const isAddress = isIP(name.replace(/^\[|\]$/g, '')) > 0;
  return isAddress || name === 'localhost' || name === new URL(basePath).hostname;
}
