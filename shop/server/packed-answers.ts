import type { FastifyInstance } from 'fastify';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const pack = promisify(gzip);

/** Shorter answers travel in one piece anyway. */
const leastLength = 1400;
const isText = (type: unknown) => /^(?:text\/|application\/json|image\/svg)/.test(String(type));

/** Lists and texts take a fraction of the line. Photos and packages are packed already. */
export function packAnswers(server: FastifyInstance): void {
  server.addHook('onSend', async (request, reply, answer) => {
    if (reply.hasHeader('content-encoding') || reply.hasHeader('content-range')) return answer;
    const isLong = typeof answer === 'string' || Buffer.isBuffer(answer);
    if (!isLong || answer.length < leastLength || !isText(reply.getHeader('content-type'))) {
      return answer;
    }
    void reply.header('vary', 'accept-encoding');
    if (!request.headers['accept-encoding']?.includes('gzip')) return answer;
    void reply.header('content-encoding', 'gzip').removeHeader('content-length');
    return pack(answer);
  });
}
