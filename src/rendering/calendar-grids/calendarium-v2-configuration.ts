import * as v from 'valibot';
import { centerRectSchema } from '@/core/geometry/geometry';
import { calendarSettingDefaultSchema, calendarSettingIdSchema } from '@/model/calendar-tables';

/** What a text says about its date. The numbers stand in files. */
export enum CalendariumDynamicTextFieldType {
  weekDayLong = 0,
  weekDayShort = 1,
  monthLong = 2,
  monthShort = 3,
  monthNumber = 4,
  year = 5,
  yearShort = 6,
  dayOfMonth = 7,
  dayOfYear = 8,
  weekOfYear = 9,
  monthNumberPadded = 10,
  dayOfMonthPadded = 11,
}

/** The day from which a text counts to its date. */
export enum CalendariumDynamicTextFieldGeneratorType {
  /** The Monday of the week in which the month begins. */
  StartsWithMonday = 0,
  StartsWithFirstDayOfMonth = 1,
}

/** In millimetres. */
const box = centerRectSchema(v.number());
/** Colours and fonts may refer to a setting instead. */
const textOrSetting = v.union([v.string(), calendarSettingIdSchema]);

const commonComponentData = v.object({ position: box, rotation: v.number(), zIndex: v.number() });

const textSettings = v.object({
  fontSize: v.number(),
  fontFamily: textOrSetting,
  textColor: textOrSetting,
  textAlign: v.picklist(['left', 'center', 'right', 'justify']),
  bold: v.boolean(),
  italic: v.boolean(),
  underline: v.boolean(),
});

const dynamicTextFieldSettings = v.object({
  generatorType: v.enum(CalendariumDynamicTextFieldGeneratorType),
  fieldType: v.enum(CalendariumDynamicTextFieldType),
  /** In days, months or years, as the field is. */
  offset: v.number(),
  /** Leaves the text empty where its date belongs to another month. */
  limitToStartMonth: v.boolean(),
});

const node = v.variant('type', [
  v.object({
    type: v.literal('rect'),
    commonComponentData,
    fillColor: textOrSetting,
    cornerRadius: v.number(),
    borderColor: v.optional(textOrSetting),
    borderWidth: v.optional(v.number()),
  }),
  v.object({
    type: v.literal('calendarium-dynamic-text'),
    commonComponentData,
    settings: dynamicTextFieldSettings,
    textSettings,
  }),
  v.object({
    type: v.literal('calendarium-holiday-list'),
    commonComponentData,
    textSetting: textSettings,
  }),
]);

/** The file that describes a grid of the second generation: what lies where, and its settings. */
export const CalendariumV2ConfigurationSchema = v.object({
  modelVersion: v.literal(0),
  /** The calendar for which the grid was designed. */
  productKey: v.string(),
  /** The same for grids of several products that stand for one another. */
  conversionKey: v.string(),
  content: v.object({
    nodes: v.array(node),
    settingSlots: v.array(calendarSettingDefaultSchema),
  }),
  placementRotation: v.number(),
  placementPosition: box,
  /** What the grid leaves to the photos of its page. */
  layoutRegion: box,
});

export type CalendariumV2Configuration = v.InferOutput<typeof CalendariumV2ConfigurationSchema>;
export type CalendariumContentNode = CalendariumV2Configuration['content']['nodes'][number];
export type DynamicTextFieldSettings = v.InferOutput<typeof dynamicTextFieldSettings>;
export type CalendariumTextSettings = v.InferOutput<typeof textSettings>;
