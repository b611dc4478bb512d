const SECTION_SETTING_KEYS = [
  'Color',
  'Cover',
  'Style',
  'Title',
  'Calendarium',
  'Holidays',
  'Events',
] as const;

export type SectionSettingKey = (typeof SECTION_SETTING_KEYS)[number];

/** @public */
export function isSectionSettingKey(value: unknown): value is SectionSettingKey {
  return SECTION_SETTING_KEYS.some((key) => key === value);
}
