import { RouteNames } from '@/core/routes';
import type { ProductData } from '@/products/catalogue/product-data';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';

/** What the analysis says and offers for a type of product; texts are translation keys. */
export interface AnalysisKind {
  readonly title: string;
  readonly description: string;
  readonly foregroundDetails: string;
  readonly finished: string;
  /** Present where the design can be chosen meanwhile. */
  readonly design?: {
    readonly route: string;
    readonly sidebarMode: SidebarMode;
    readonly finishedSidebarMode: SidebarMode;
  };
}

const KINDS: Readonly<Record<'book' | 'calendar' | 'photos', AnalysisKind>> = {
  book: {
    title: 'PREVIEW.TITLE',
    description: 'ANALYSIS.DESCRIPTION',
    foregroundDetails: 'ANALYSIS.APP_FOREGROUND.MORE_DESCRIPTION',
    finished: 'ANALYSIS.FINISHED',
    design: {
      route: RouteNames.Photobook,
      sidebarMode: SidebarMode.PHOTOBOOK_IMAGE_ANALYSIS,
      finishedSidebarMode: SidebarMode.PHOTOBOOK_IMAGE_ANALYSIS_FINISHED,
    },
  },
  calendar: {
    title: 'CALENDAR.ANALYSIS.TITLE',
    description: 'ANALYSIS.DESCRIPTION',
    foregroundDetails: 'ANALYSIS.APP_FOREGROUND.MORE_DESCRIPTION_SINGLE_PHOTOS',
    finished: 'CALENDAR.ANALYSIS.FINISHED',
    design: {
      route: RouteNames.Calendar,
      sidebarMode: SidebarMode.CALENDAR_IMAGE_ANALYSIS,
      finishedSidebarMode: SidebarMode.CALENDAR_IMAGE_ANALYSIS_FINISHED,
    },
  },
  photos: {
    title: 'SINGLE_PHOTOS_OVERVIEW.TITLE',
    description: 'ANALYSIS.DESCRIPTION_SINGLE_PHOTO',
    foregroundDetails: 'ANALYSIS.APP_FOREGROUND.MORE_DESCRIPTION_SINGLE_PHOTOS',
    finished: 'ANALYSIS.FINISHED_SINGLE_PHOTO',
  },
};

export function analysisKindOf({ type }: Pick<ProductData, 'type'>): AnalysisKind {
  if (type !== 'pageBased') return KINDS[type];
  throw new Error('image-analysis not supported for pageBased products');
}
