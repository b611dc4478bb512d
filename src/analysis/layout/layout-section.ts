import { isDefined } from '@/core/values';
import { ImageTag } from '@/model/image-placement';
import type { Section } from '@/model/project/layout';
import { pageTagOf, type PlaceablePhoto } from '@/model/project/library';
import { layoutImageOf, qualityWeight, type LayoutImage } from './layout-image';
import { toSectionLayoutConfig, type SectionLayoutConfig } from './section-layout-config';
import { sectionTitleOf } from './section-titles';
import type { LayoutTitle } from './titles';

/** Photos of a section that share pages. */
export interface LayoutSection {
  /** The section's id; all that come from one section share it. */
  readonly id: string;
  /** Only what the section wants otherwise than the whole project. */
  readonly config: Partial<SectionLayoutConfig>;
  readonly images: readonly LayoutImage[];
  readonly title?: LayoutTitle | undefined;
}

export type PhotoMap = ReadonlyMap<string, PlaceablePhoto>;

interface PhotoRun {
  readonly photos: PlaceablePhoto[];
  readonly config?: Partial<SectionLayoutConfig>;
}

/** Photos that get a page or a spread for themselves cut their section into several. */
export function layoutSectionsOf(sections: readonly Section[], photos: PhotoMap): LayoutSection[] {
  const toImage = imageMaker(photos);
  return selectedSections(sections).flatMap((section) =>
    runsOf(photosOf(section, photos)).map((run, index) => ({
      id: section.id,
      config: { ...ownConfigOf(section), ...run.config },
      images: run.photos.map(toImage),
      title: index === 0 ? sectionTitleOf(section) : undefined,
    })),
  );
}

/** The months of a calendar stay whole, and there is one even without photos. */
export function monthSectionsOf(sections: readonly Section[], photos: PhotoMap): LayoutSection[] {
  const toImage = imageMaker(photos);
  return selectedSections(sections).map((section) => ({
    id: section.id,
    config: {},
    images: photosOf(section, photos).map(toImage),
  }));
}

function selectedSections(sections: readonly Section[]): Section[] {
  return sections.filter(({ selected }) => selected);
}

/** A photo of unknown size would spoil the arrangement of all others. */
function photosOf({ items }: Section, photos: PhotoMap): PlaceablePhoto[] {
  return items
    .map((id) => photos.get(id))
    .filter(isDefined)
    .filter(({ resource }) => resource.exif.width > 0 && resource.exif.height > 0);
}

function ownConfigOf({ layoutSettings }: Section): Partial<SectionLayoutConfig> {
  return layoutSettings ? toSectionLayoutConfig(layoutSettings) : {};
}

/** Weighs each photo between the worst and the best one of the whole project. */
function imageMaker(photos: PhotoMap): (photo: PlaceablePhoto) => LayoutImage {
  const qualityOf = ({ resource }: PlaceablePhoto) => resource.structureData.quality;
  const qualities = [...photos.values()].map(qualityOf);
  const range = { lowest: Math.min(...qualities), highest: Math.max(...qualities) };
  return (photo) => layoutImageOf(photo, qualityWeight(qualityOf(photo), range));
}

function runsOf(photos: readonly PlaceablePhoto[]): PhotoRun[] {
  const runs: PhotoRun[] = [];
  for (const photo of photos) {
    const run = runs.at(-1);
    const tag = pageTagOf(photo);
    if (tag) {
      const useDoublePage = tag === ImageTag.DOUBLE_PAGE_IMAGE;
      runs.push({ photos: [photo], config: { useDoublePage } });
    } else if (run && !run.config) run.photos.push(photo);
    else runs.push({ photos: [photo] });
  }
  return runs;
}
