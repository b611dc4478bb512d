import { shallowEqual } from '@/core/util/equality';
import { withoutTitle } from '@/core/values';
import type { LayoutSettings } from '@/model/design-settings';
import { type Border, ImagePlacement } from '@/model/image-placement';
import type { Section } from '@/model/project/layout';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';

/** Answers the same entry where its frame already looks like this. */
function applyStyleBorder<Entry extends PlaceableResource>(
  entry: Entry,
  { borderStyle, borderSize, borderColor }: LayoutSettings,
): Entry {
  const { imagePlacement } = entry;
  const border: Border = { type: borderStyle, width: borderSize, color: borderColor };
  if (shallowEqual(imagePlacement.border, border)) return entry;
  return { ...entry, imagePlacement: new ImagePlacement({ ...imagePlacement, border }) };
}

/** Frames each photo as its section wants it, or else as the project does. */
export function withStyleBorders(
  library: readonly PlaceableResource[],
  sections: readonly Section[],
  projectSettings: LayoutSettings,
): PlaceableResource[] {
  const ownSettings = new Map(
    sections.flatMap(({ items, layoutSettings }) =>
      layoutSettings ? items.map((id) => [id, layoutSettings] as const) : [],
    ),
  );
  return library.map((entry) =>
    isPhotoEntry(entry)
      ? applyStyleBorder(entry, ownSettings.get(entry.id) ?? projectSettings)
      : entry,
  );
}

/** Sections that look like the project go with it; all others keep what is their own. */
export function sectionsInNewDesign(
  sections: readonly Section[],
  previous: LayoutSettings,
  next: LayoutSettings,
): readonly Section[] {
  return sections.map((section) =>
    section.layoutSettings && looksAlike(section.layoutSettings, previous)
      ? withDesign(section, next)
      : section,
  );
}

/** A section without a design of its own follows the project anyway. */
export function withDesign(section: Section, settings: LayoutSettings): Section {
  const own = section.layoutSettings;
  if (!own || looksAlike(own, settings)) return section;
  return { ...section, layoutSettings: { ...settings, title: own.title } };
}

/** Titles are everybody's own, and a mark that is missing says the same as false. */
export function looksAlike(one: LayoutSettings, other: LayoutSettings): boolean {
  return shallowEqual(lookOf(one), lookOf(other));
}

function lookOf(settings: LayoutSettings) {
  return {
    ...withoutTitle(settings),
    isCustomStyle: settings.isCustomStyle === true,
    isCustomColorCombination: settings.isCustomColorCombination === true,
  };
}
