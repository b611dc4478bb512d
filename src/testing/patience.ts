/** As long as `expect.poll` waits; nobody can set it for `vi.waitFor`, which gives up after a second. */
const PATIENCE = 20_000;

const waitFor = vi.waitFor.bind(vi);
vi.waitFor = (callback, options = PATIENCE) => waitFor(callback, options);
