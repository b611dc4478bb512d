import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { liesOn } from '@/canvas/document/region-remapping';
import { listToMapById } from '@/core/util/collections';
import { deepEqual } from '@/core/util/equality';
import type { SmartLayoutSetting } from '../document/metadata';
import { photosOfSide, type SideRegions } from './page-sides';
import { arrangePhotos } from './photo-arrangement';
import { newSmartLayoutSetting } from './smart-layout-settings';

/** More photos on one side are left to the customer. */
export const SMART_LAYOUT_MAX_IMAGES = 35;

/** What decides how the photos of a page are laid out. */
export interface PageToLayOut {
  readonly settings: readonly SmartLayoutSetting[];
  /** In the order of the page, empty frames among them. */
  readonly photos: readonly PhotoNode[];
  readonly regions: SideRegions | undefined;
}

export interface SmartLayoutChange {
  /** Those that differ from before. */
  readonly settings: readonly SmartLayoutSetting[];
  readonly photos: readonly PhotoNode[];
  readonly hasTooManyPhotos: boolean;
}

type SideDecision = 'arrange' | 'switch-off' | 'leave' | 'too-many-photos';

/**
 * Lays out the photos of a side anew when one has come or gone, and leaves the side to the customer
 * once a photo was moved by hand.
 */
export function smartLayoutChange(
  then: PageToLayOut,
  now: PageToLayOut,
  isPhone: boolean,
): SmartLayoutChange {
  const decisions = now.settings
    .filter(({ enabled }) => enabled)
    .map((setting) => ({ setting, decision: decide(then, now, setting) }));
  const sidesWith = (wanted: SideDecision) =>
    decisions.filter(({ decision }) => decision === wanted).map(({ setting }) => setting);
  const moved = sidesWith('switch-off');
  const hasTooManyPhotos = sidesWith('too-many-photos').length > 0;

  // Phones have one switch for the whole page.
  if (isPhone && moved.length > 0) {
    return { settings: now.settings.map(switched(false)), photos: [], hasTooManyPhotos };
  }
  const arranged = sidesWith('arrange');
  return {
    settings: [...arranged.map(switched(true)), ...moved.map(switched(false))].filter(
      (setting) => !now.settings.some((present) => deepEqual(present, setting)),
    ),
    photos: arranged.flatMap((side) => arrangeSide(now, side)),
    hasTooManyPhotos,
  };
}

function switched(enabled: boolean) {
  return ({ regionDistinctionType }: SmartLayoutSetting) =>
    newSmartLayoutSetting(regionDistinctionType, enabled);
}

export function arrangeSide(
  { photos, regions }: PageToLayOut,
  { regionDistinctionType: side, spaceBetweenImages }: SmartLayoutSetting,
  inOrder = (list: readonly PhotoNode[]) => list,
): PhotoNode[] {
  const region = side === 'Full' ? undefined : regions?.[side];
  if (!region) return [];
  return arrangePhotos(inOrder(photosOfSide(photos, regions, side)), region, spaceBetweenImages);
}

export function hasTooManyPhotos(
  { photos, regions }: PageToLayOut,
  { regionDistinctionType }: SmartLayoutSetting,
): boolean {
  return photosOfSide(photos, regions, regionDistinctionType).length > SMART_LAYOUT_MAX_IMAGES;
}

function decide(then: PageToLayOut, now: PageToLayOut, setting: SmartLayoutSetting): SideDecision {
  const { regionDistinctionType: side } = setting;
  if (side === 'Full' || !now.regions) return 'leave';
  if (hasTooManyPhotos(now, setting)) return 'too-many-photos';
  const before = then.settings.find((each) => each.regionDistinctionType === side);
  const hasNewRegion = !deepEqual(then.regions?.[side], now.regions[side]);
  if (!before?.enabled || hasNewRegion) return 'arrange';
  const photosOf = ({ photos, regions }: PageToLayOut) => photosOfSide(photos, regions, side);
  const [photosThen, photosNow] = [photosOf(then), photosOf(now)];
  if (hasMovedPhoto(photosThen, photosNow)) return 'switch-off';
  const pulledAcross = now.photos
    .filter((photo) => includes(then.photos, photo) && isOverFold(photo, now))
    .filter((photo) => includes(photosThen, photo) !== includes(photosNow, photo));
  if (pulledAcross.some((photo) => includes(photosNow, photo))) return 'switch-off';
  // The side that it came from would fill itself under it.
  if (pulledAcross.length > 0) return 'leave';
  return photosThen.length === photosNow.length ? 'leave' : 'arrange';
}

function includes(photos: readonly PhotoNode[], { id }: PhotoNode): boolean {
  return photos.some((photo) => photo.id === id);
}

function isOverFold({ common }: PhotoNode, { regions }: PageToLayOut): boolean {
  return !!regions && liesOn(regions.Left, common) && liesOn(regions.Right, common);
}

function hasMovedPhoto(then: readonly PhotoNode[], now: readonly PhotoNode[]): boolean {
  const before = listToMapById(then);
  return now.some((photo) => {
    const previous = before.get(photo.id);
    return (
      previous !== undefined && previous !== photo && !deepEqual(placeOf(previous), placeOf(photo))
    );
  });
}

function placeOf({ common: { position, rotation } }: PhotoNode) {
  return { position, rotation };
}
