import type {
  StoredCustomDesignContainer,
  StoredCustomDesignFile,
} from '@/core/platform-services/custom-design-api';
import type { PageDesign } from '../page-layouts/page-design';

/** A design that customers have made of a page, for other pages of the same product. */
export interface CustomDesign {
  readonly layout: PageDesign;
  /** Lies beside the file of the design. */
  readonly previewFileName: string;
  /** The designs of the shop that it is made of: their files with the versions of these. */
  readonly usedBundlesWithVersion: Readonly<Record<string, number>>;
}

/** What was saved together: the design of a page, or one for each cover that a book can have. */
export interface CustomDesignContainer extends StoredCustomDesignContainer {
  readonly designs: readonly CustomDesign[];
}

export interface CustomDesignFile extends StoredCustomDesignFile {
  readonly customDesignContainer: CustomDesignContainer;
}
