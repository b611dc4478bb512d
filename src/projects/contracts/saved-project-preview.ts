import type { LoadedPhoto } from '@/model/project/photo';
import type { DesignerMode } from '@/model/project/project-kinds';

/**
 * Prints in several formats name their group of products instead of one product. Others name it as
 * well, for they can be opened with another product of it.
 */
export type SavedProjectProductInfo =
  | { readonly productKey: string; readonly productGroupKey?: string | undefined }
  | { readonly productGroupKey: string };

/** An entry of a list of saved projects. */
export interface SavedProjectPreview {
  readonly id: string;
  readonly name: string;
  readonly lastModified: Date;
  readonly productInfo: SavedProjectProductInfo;
  readonly designerMode?: DesignerMode | undefined;
  readonly previewImage?: LoadedPhoto | undefined;
  /** Only the cloud forgets projects. */
  readonly expirationDate?: Date | undefined;
  /** Nothing is known of a project whose file cannot be read, and all it can be is deleted. */
  readonly isDamaged?: boolean | undefined;
}
