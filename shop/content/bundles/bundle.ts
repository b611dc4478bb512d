import type {
  BundleFileType,
  BundleType,
  ContentBundle,
  ContentBundleFile,
} from '../../content-types.ts';
import type { Text, Texts } from '../texts/text.ts';

export function svgFile(id: string, type: BundleFileType, content: string): ContentBundleFile {
  return { id, type, mimeType: 'image/svg+xml', content };
}

export function jsonFile(id: string, type: BundleFileType, content: unknown): ContentBundleFile {
  return { id, type, mimeType: 'application/json', content };
}

interface NamedDesign {
  readonly id: string;
  readonly name: Text;
}

/** What customers call designs, by the ids of their bundles. */
export const namesOf = (designs: readonly NamedDesign[]): Texts =>
  Object.fromEntries(designs.map(({ id, name }) => [id, name]));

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
  readonly tenants?: ContentBundle['tenants'];
}

export function bundle(parts: BundleParts): ContentBundle {
  return {
    id: parts.id,
    type: parts.type,
    status: parts.status ?? 'ACTIVE',
    tenants: parts.tenants,
    categories: parts.categories ?? [],
    mandatory: parts.mandatory ?? false,
    assetFileName: `${String(parts.order).padStart(3, '0')}-${parts.id}`,
    productKeyGlobs: parts.productKeyGlobs ?? [],
    files: parts.files,
  };
}
