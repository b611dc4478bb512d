import { ContentError } from './seeding/seed.ts';
import { isDiskFull } from './server/errors.ts';
import { SettingsError } from './settings.ts';

/** What somebody can put right is said in one sentence, everything else with its whole trace. */
export function explain(error: unknown): string {
  if (error instanceof SettingsError || error instanceof ContentError) return error.message;
  if (isBusyPort(error)) {
    return `Port ${error.port} is in use. Stop the program that uses it, or choose other ports with VELMORA_PORT.`;
  }
  if (isDiskFull(error)) return 'The disk is full: the shop cannot store its content.';
  return error instanceof Error ? (error.stack ?? error.message) : String(error);
}

const isBusyPort = (error: unknown): error is Error & { readonly port: number } =>
  error instanceof Error && 'code' in error && error.code === 'EADDRINUSE';
