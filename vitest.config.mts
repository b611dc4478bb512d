import { defineConfig, type Plugin } from 'vitest/config';

/**
 * The test build puts every worker into its root folder. The runner looks for it beside the spec,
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

export default defineConfig({
  plugins: [workerFiles()],
  test: { testTimeout: 15_000 },
});
