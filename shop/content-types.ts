import type { ProjectModel } from './projects/project-model.ts';

export type Tenant = 'AT' | 'DE' | 'CZ' | 'SK';
export type Locale = 'de_AT' | 'de_DE' | 'cs_CZ' | 'sk_SK';

export interface ContentTenant {
  readonly tenant: Tenant;
  readonly locale: Locale;
  /** The tenant's origin, for texts that link to the shop's own pages: `<basePath>/pages/<slug>`. */
  readonly basePath: string;
}

export interface ContentContext {
  /** Full version text of the application; resource ids carry only its major and minor number. */
  readonly appVersion: string;
  readonly tenants: readonly ContentTenant[];
  readonly now: Date;
  /** The same seed draws the same content. */
  readonly sampleSeed: number;
}

export const contentMimeTypes = [
  'image/jpeg',
  'image/png',
  'image/svg+xml',
  'image/webp',
  'application/json',
  'application/x.velmora-ai-labels',
  'application/x.velmora-ai-model',
  'application/x.velmora-svg-calendarium-template',
] as const;

type ContentMimeType = (typeof contentMimeTypes)[number];

/** JSON values are serialised by the shop, texts (SVG) are stored as UTF-8, bytes as they are. */
export type FileContent = unknown;

export interface ContentResource {
  readonly tenants: 'all' | readonly Tenant[];
  /** May hold `<mm>` (app version as major.minor), `<locale>` and `<tenant>`. */
  readonly resourceId: string;
  readonly mimeType: ContentMimeType;
  /** Id of the zip package that delivers the resource; without one it is loaded by itself. */
  readonly package?: string;
  readonly content: FileContent;
}

export type BundleType =
  'Background' | 'Template' | 'Clipart' | 'Font' | 'Layout' | 'ComplexBorder' | 'Calendarium';

export type BundleFileType =
  | 'PreviewImage'
  | 'ClipartSVG'
  | 'ClipartMetadata'
  | 'BackgroundSVG'
  | 'BackgroundPNG'
  | 'BackgroundMetadata'
  | 'LayoutJSON'
  | 'LayoutPreviewImage'
  | 'TemplateJSON'
  | 'TemplatePagePreviewImage'
  | 'TemplateProjectPreviewImage'
  | 'TemplateMetadata'
  | 'TemplateMarketingImage'
  | 'BorderSVG'
  | 'MaskSVG'
  | 'ComplexBorderMetadata'
  | 'CalendariumJSON';

export interface ContentBundleFile {
  /** Bundles may share a file: same id, same content. */
  readonly id: string;
  readonly type: BundleFileType;
  readonly mimeType: ContentMimeType;
  readonly content: FileContent;
}

export interface ContentBundle {
  readonly id: string;
  readonly type: BundleType;
  readonly status: 'ACTIVE' | 'SOFT_DELETED';
  /** Where it is offered; elsewhere only projects that have it already keep it. */
  readonly tenants?: readonly Tenant[] | undefined;
  readonly categories: readonly string[];
  /** Arrives with every full update; layouts and calendar grids always do. */
  readonly mandatory: boolean;
  /** Sort key of the galleries. */
  readonly assetFileName: string;
  /** Shell patterns over the whole product key; none means every product. */
  readonly productKeyGlobs: readonly string[];
  readonly files: readonly ContentBundleFile[];
}

export interface ContentCategory {
  readonly name: string;
  readonly sortIndex?: number;
}

export interface ContentPage {
  readonly locale: Locale;
  /** Last piece of the address: `<basePath>/pages/<slug>`. */
  readonly slug: string;
  readonly title: string;
  /** Plain text; the shop escapes it. */
  readonly sections: readonly {
    readonly heading?: string;
    readonly paragraphs: readonly string[];
    /** Repeated below the sum that is paid. */
    readonly isInCart?: boolean;
  }[];
}

/** A photo that the first sample customer has in the cloud. */
export interface ContentPhoto {
  readonly id: string;
  readonly content: Uint8Array;
}

/** A project that the first sample customer has in the cloud. */
export interface ContentProject {
  readonly tenant: Tenant;
  readonly model: ProjectModel;
  readonly daysSinceChange: number;
  /** As many as for every saved project, unless told otherwise. */
  readonly daysLeft?: number | undefined;
}

export interface ShopContent {
  readonly resources: readonly ContentResource[];
  readonly bundles: readonly ContentBundle[];
  readonly categories: readonly ContentCategory[];
  readonly pages: readonly ContentPage[];
  readonly samplePhotos: readonly ContentPhoto[];
  readonly sampleProjects: readonly ContentProject[];
}

export type BuildContent = (context: ContentContext) => Promise<ShopContent>;
