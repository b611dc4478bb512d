import type { FastifyInstance } from 'fastify';
import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import * as v from 'valibot';

const application = resolve(import.meta.dirname, '../../src');
const theme = join(application, 'ui/theme');
const fontStyles = ['figtree/index.css', 'fraunces/wght.css'].map((file) =>
  fileURLToPath(import.meta.resolve(`@fontsource-variable/${file}`)),
);

/** The shop wears the application's own theme, so that going to the cart feels like one place. */
const styleFiles = [
  ...fontStyles,
  join(theme, 'tokens.css'),
  join(theme, 'base.css'),
  join(import.meta.dirname, 'shop.css'),
  join(import.meta.dirname, '../control/control.css'),
];

const fontFile = v.object({
  file: v.pipe(v.string(), v.regex(/^(figtree|fraunces)-[a-z-]+\.woff2$/)),
});

export function assetRoutes(server: FastifyInstance): void {
  let styles: string | undefined;

  server.get('/assets/shop.css', (_request, reply) => {
    styles ??= styleFiles.map((file) => readFileSync(file, 'utf8')).join('\n');
    return reply.type('text/css; charset=utf-8').send(styles);
  });

  server.get('/assets/icon.svg', async (_request, reply) =>
    reply.type('image/svg+xml').send(await readFile(join(application, 'assets/icon.svg'))),
  );

  server.get('/assets/files/:file', async (request, reply) => {
    const { file } = v.parse(fontFile, request.params);
    const family = file.startsWith('figtree') ? 'figtree' : 'fraunces';
    const path = import.meta.resolve(`@fontsource-variable/${family}/files/${file}`);
    return reply
      .type('font/woff2')
      .header('cache-control', 'public, max-age=86400')
      .send(await readFile(fileURLToPath(path)));
  });
}
