import type { DesignerMode } from '@/model/project/project-kinds';

/** The body of a failed answer. */
export interface BackendError {
  /** Shown to the customer as the error's code; leads to the entry in the shop's log. */
  readonly id?: string;
  readonly globalErrors: readonly { readonly code: string }[];
}

export interface UserDto {
  /** Only a customer who is signed in has one. */
  readonly userId?: string;
  readonly firstName?: string;
}

export type UserPermission = 'GodMode';

/** A page of the shop and the token that signs the customer in there. */
export interface RedirectAnswer {
  readonly url: string;
  readonly token?: string;
}

export interface CloudProjectInfo {
  readonly id: string;
  readonly name: string;
  readonly productKey: string;
  readonly designerMode: DesignerMode;
  /** These two are ISO texts. */
  readonly lastModifiedDate: string;
  /** Until then the shop keeps the project. */
  readonly expirationDate: string;
  readonly previewUrl?: string;
}

/** Both in whole seconds. */
export interface DownloadSettings {
  readonly maxImageCacheAge: number;
  readonly maxUrlAge: number;
}

/** One stored resolution of a photo; a photo may have several. */
export interface ScaledResourceUrl {
  readonly resourceId: string;
  readonly url: string;
  readonly imageWidth: number;
  readonly imageHeight: number;
}

export interface UploadSettings {
  /** From 0 to 100. */
  readonly jpgQuality: number;
}

/** A picture that the shop lacks, with the pixels it asks for. */
export interface MissingResourceDto {
  readonly resourceId: string;
  readonly originalResourceRequired: boolean;
  readonly requiredHorizontalResolution: number;
  readonly requiredVerticalResolution: number;
}

export interface PreviewUploadTarget {
  /** Takes the picture by an HTTP PUT. */
  readonly url: string;
  /** To confirm the upload with. */
  readonly resourceId: string;
}

/** A node of the tree of all resources that every device keeps. */
export interface ResourceVersionInfo {
  readonly resourceId: string;
  readonly version: string;
  readonly url?: string;
  readonly size?: number;
  readonly mimeType: string;
  readonly checksum: string;
  /** Empty for a file. */
  readonly children: readonly ResourceVersionInfo[];
}

export type OnDemandBundleType =
  'Background' | 'Template' | 'Clipart' | 'Font' | 'Layout' | 'ComplexBorder' | 'Calendarium';

export type OnDemandFileType =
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

/** Design elements that are downloaded when a customer needs them. */
export interface OnDemandBundle {
  readonly id: string;
  readonly type: OnDemandBundleType;
  /** A soft-deleted bundle is no longer offered but works where it is in use. */
  readonly status: 'ACTIVE' | 'SOFT_DELETED';
  readonly categories: readonly string[];
  readonly filesIds: readonly string[];
  /** Comes with every full update. */
  readonly mandatory: boolean;
  /** Bundles are sorted by it. */
  readonly assetFileName: string;
  /** Patterns of the products that offer the bundle; none means all. */
  readonly productKeyGlobs: readonly string[];
}

/** Several bundles may share one. */
export interface OnDemandFile {
  readonly id: string;
  readonly type: OnDemandFileType;
  readonly url: string;
  readonly size: number;
  readonly version: number;
  readonly mimeType: string;
}

export interface OnDemandCategoryConfig {
  readonly name: string;
  /** Smaller ones come first. */
  readonly sortIndex?: number;
}

/** Many small files in one download. */
export interface OnDemandPackage {
  readonly url: string;
  readonly size: number;
  readonly filesIds: readonly string[];
}

export interface OnDemandResourceInfo {
  readonly bundles: readonly OnDemandBundle[];
  readonly files: readonly OnDemandFile[];
  readonly packages?: readonly OnDemandPackage[];
  readonly categories: readonly OnDemandCategoryConfig[];
}
