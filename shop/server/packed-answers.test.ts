import { fastify } from 'fastify';
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { gunzipSync, gzipSync } from 'node:zlib';
import { packAnswers } from './packed-answers.ts';

test('an answer that is kept packed is not packed again', async () => {
  const server = fastify();
  packAnswers(server);
  const list = JSON.stringify(Array.from({ length: 2000 }, (_, index) => index ** 2));
  server.get('/list', (_request, reply) =>
    reply.type('application/json').header('content-encoding', 'gzip').send(gzipSync(list)),
  );
  const answer = await server.inject({ url: '/list', headers: { 'accept-encoding': 'gzip' } });
  assert.equal(gunzipSync(answer.rawPayload).toString(), list);
});
