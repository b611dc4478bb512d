import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate';
import * as v from 'valibot';
import {
  type CalendariumV2Configuration,
  CalendariumV2ConfigurationSchema,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';

const MODEL = 'calendarium.json';

interface GridContent {
  readonly model: CalendariumV2Configuration;
  /** The oldest application that can show the grid. */
  readonly minVersion: string;
  /** As WEBP. */
  readonly screenshot: Blob;
}

/** The file in which a grid goes to the shop. */
export async function packGrid({ model, minVersion, screenshot }: GridContent): Promise<Blob> {
  // A grid consists of nothing that comes from the shop.
  const managementInfo = { additionalFileIds: {}, minVersion };
  const files = zipSync({
    [MODEL]: strToU8(JSON.stringify(v.parse(CalendariumV2ConfigurationSchema, model))),
    'management-info.json': strToU8(JSON.stringify(managementInfo)),
    'screenshot.webp': new Uint8Array(await screenshot.arrayBuffer()),
  });
  return new Blob([files], { type: 'application/zip' });
}

/** Throws for what is no grid. */
export async function unpackGrid(file: Blob): Promise<CalendariumV2Configuration> {
  const files = unzipSync(new Uint8Array(await file.arrayBuffer()), {
    filter: ({ name }) => name === MODEL,
  });
  const model = files[MODEL];
  if (!model) throw new Error(`There is no ${MODEL}`);
  return v.parse(CalendariumV2ConfigurationSchema, JSON.parse(strFromU8(model)));
}
