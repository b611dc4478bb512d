import type { ContentPage } from '../../content-types.ts';

export const websitePages: readonly ContentPage[] = [];
