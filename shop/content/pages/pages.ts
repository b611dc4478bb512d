import type { ContentPage } from '../../content-types.ts';
import { localeOf, localised, tenants } from '../language.ts';
import { pageTexts } from './page-texts.ts';

export const websitePages: readonly ContentPage[] = tenants.flatMap((tenant) =>
  localised(tenant, pageTexts).map((page) => ({ locale: localeOf[tenant], ...page })),
);
