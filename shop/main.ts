import { isDiskFull } from './server/errors.ts';
import { readSettings, SettingsError } from './settings.ts';
import { BusyPortError, startShop } from './start-shop.ts';
import { ContentFaults } from './seeding/seed.ts';

/** What somebody can put right is said in one sentence, everything else with its whole trace. */
function explain(error: unknown): string {
  if (error instanceof SettingsError || error instanceof ContentFaults) return error.message;
  if (error instanceof BusyPortError) {
    return `Port ${error.port} is in use. Stop the program that uses it, or choose other ports with VELMORA_PORT.`;
  }
  if (isDiskFull(error)) return 'The disk is full: the shop cannot store its content.';
  return error instanceof Error ? (error.stack ?? error.message) : String(error);
}

try {
  const settings = readSettings(process.env);
  const running = await startShop(settings);
  console.log(`The shop is open at ${running.addresses.join(', ')}`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void running.close().then(() => process.exit()));
  }
} catch (error) {
  console.error(explain(error));
  process.exit(1);
}
