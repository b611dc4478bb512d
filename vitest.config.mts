import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { defineConfig, type Plugin } from 'vitest/config';

/**
 * The test build puts every worker into its root folder. The runner looks for it beside the test,
 * and with a query under which the build does not know it.
 */
function workerFiles(): Plugin {
  return {
    name: 'worker-files',
    configureServer(server) {
      server.middlewares.use((request, _response, next) => {
        request.url = request.url?.replace(/^.*(\/worker-\w+\.js)\?worker_file.*$/, '$1');
        next();
      });
    },
  };
}

/** Runs side by side would pull the prepared libraries out from under each other. */
function ownCache(): Plugin {
  return {
    name: 'own-cache',
    config: () => ({ cacheDir: join(tmpdir(), `velmora-tests-${process.pid}`) }),
  };
}

export default defineConfig({
  plugins: [workerFiles(), ownCache()],
  // A busy machine may need many seconds for what usually takes a moment.
  // All specs run in one page: a spy left behind would answer the tests that follow.
  test: {
    restoreMocks: true,
    unstubGlobals: true,
    testTimeout: 180_000,
    expect: { poll: { timeout: 20_000 } },
  },
});
