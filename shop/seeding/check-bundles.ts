/*
 * Checks the bundles of the content and answers each fault as a sentence. Each bundle is checked
 * alone, for its files, its mandatory flag and its categories; the list as a whole is checked for
 * repeated bundle ids and for files that share an id but not their bytes. An empty answer means
 * that no rule is broken.
 */
import { hash } from 'node:crypto';
import type { BundleFileType, BundleType, ContentBundle, ShopContent } from '../content-types.ts';
import { bytesOf } from '../resources/blobs.ts';

type FileCounts = Readonly<Partial<Record<BundleFileType, 'one' | 'some'>>>;

const backgroundPictures: readonly BundleFileType[] = ['BackgroundSVG', 'BackgroundPNG'];

/** A bundle with other files than these is not shown. */
const filesOfType: Readonly<Record<BundleType, FileCounts>> = {
  Clipart: { PreviewImage: 'one', ClipartSVG: 'one', ClipartMetadata: 'one' },
  Background: { PreviewImage: 'one', BackgroundMetadata: 'one' },
  ComplexBorder: {
    PreviewImage: 'one',
    ComplexBorderMetadata: 'one',
    BorderSVG: 'some',
    MaskSVG: 'some',
  },
  Layout: { LayoutPreviewImage: 'one', LayoutJSON: 'one' },
  Template: {
    TemplateMetadata: 'one',
    TemplateProjectPreviewImage: 'one',
    TemplateJSON: 'one',
    TemplatePagePreviewImage: 'some',
    TemplateMarketingImage: 'some',
  },
  Calendarium: { PreviewImage: 'one', CalendariumJSON: 'one' },
  Font: {},
};

const reservedCategories = new Set(['ALL', 'USED', 'COLORS', 'USER_PHOTOS']);

export function bundleFaults(content: ShopContent): readonly string[] {
  const ids = Map.groupBy(content.bundles, ({ id }) => id);
  return [
    ...[...ids].filter(([, same]) => same.length > 1).map(([id]) => `Two bundles are called ${id}`),
    ...content.bundles.flatMap(faultsOf),
    ...differentSharedFiles(content.bundles),
  ];
}

/**
 * Looks at one bundle without knowing the others, so it cannot notice a repeated id or a
 * conflicting shared file.
 */
export function faultsOf(bundle: ContentBundle): readonly string[] {
  const name = `${bundle.type} bundle ${bundle.id}`;
  const isWithoutDownload = bundle.type === 'Layout' || bundle.type === 'Calendarium';
  return [
    ...fileFaults(bundle).map((fault) => `${name} ${fault}`),
    ...(isWithoutDownload && !bundle.mandatory ? [`${name} must be mandatory`] : []),
    ...bundle.categories
      .filter((category) => reservedCategories.has(category))
      .map((category) => `${name} is in the reserved category ${category}`),
  ];
}

function fileFaults({ type, files }: ContentBundle): readonly string[] {
  const counts = Map.groupBy(files, (file) => file.type);
  // A type without files counts as 0, so a missing file and a surplus one fail the same comparison
  // with 1.
  const countOf = (fileType: BundleFileType) => counts.get(fileType)?.length ?? 0;
  const required = Object.entries(filesOfType[type]) as [BundleFileType, 'one' | 'some'][];
  const wrong = required.filter(([fileType, expected]) =>
    expected === 'one' ? countOf(fileType) !== 1 : countOf(fileType) === 0,
  );
  // A background takes its picture in either of two types, which the table cannot express: listing
  // both there as "one" would demand both.
  const alternatives = type === 'Background' ? backgroundPictures : [];
  // What is not in this set is refused, so a font, whose entry in the table is empty, must come
  // without files.
  const known = new Set([...required.map(([fileType]) => fileType), ...alternatives]);
  // The sum runs over both types: one SVG and one PNG make 2 and are a fault, just as 0 is.
  const pictures = alternatives.reduce((sum, fileType) => sum + countOf(fileType), 0);
  return [
    ...wrong.map(([fileType]) => `has ${countOf(fileType)} files of the type ${fileType}`),
    ...[...counts.keys()].filter((key) => !known.has(key)).map((key) => `must not have ${key}`),
    ...(alternatives.length > 0 && pictures !== 1 ? [`has ${pictures} pictures instead of 1`] : []),
  ];
}

function differentSharedFiles(bundles: readonly ContentBundle[]): readonly string[] {
  const checksums = new Map<string, string>();
  return bundles
    .flatMap((bundle) => bundle.files)
    .filter(({ id, content }) => {
      // The filter also fills the map. The first file with an id sets the checksum, and later ones
      // are compared with it, so bundles may share a file as long as its bytes are equal.
      const checksum = hash('sha256', bytesOf(content));
      const known = checksums.get(id) ?? checksum;
      checksums.set(id, known);
      return known !== checksum;
    })
    .map(({ id }) => `Two different files are called ${id}`);
}
