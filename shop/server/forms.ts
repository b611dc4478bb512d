import type { FastifyInstance, FastifyRequest } from 'fastify';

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
