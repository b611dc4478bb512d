import { explain } from './explain.ts';
import { readSettings } from './settings.ts';
import { startShop } from './start-shop.ts';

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
