import type { Texts } from './text.ts';

export const texts: Texts = {};
