import type {
  BundleFileType,
  BundleType,
  ContentBundle,
  ContentBundleFile,
} from '../../content-types.ts';

export function svgFile(id: string, type: BundleFileType, content: string): ContentBundleFile {
  return { id, type, mimeType: 'image/svg+xml', content };
}

export function jsonFile(id: string, type: BundleFileType, content: unknown): ContentBundleFile {
  return { id, type, mimeType: 'application/json', content };
}

interface BundleParts {
  readonly type: BundleType;
  readonly id: string;
  /** Place in the gallery. */
  readonly order: number;
  readonly files: readonly ContentBundleFile[];
  readonly categories?: readonly string[];
  readonly mandatory?: boolean;
  readonly productKeyGlobs?: readonly string[];
  readonly status?: ContentBundle['status'];
}

export function bundle(parts: BundleParts): ContentBundle {
  return {
    id: parts.id,
    type: parts.type,
    status: parts.status ?? 'ACTIVE',
    categories: parts.categories ?? [],
    mandatory: parts.mandatory ?? false,
    assetFileName: `${String(parts.order).padStart(3, '0')}-${parts.id}`,
    productKeyGlobs: parts.productKeyGlobs ?? [],
    files: parts.files,
  };
}
