import type { Texts } from './text.ts';

/** Texts that the shop's own data bring along. */
export function ownTexts(basePath: string): Texts {
  return { 'HELP.FAQ.LINK': { de: basePath, cs: basePath, sk: basePath } };
}
