import { AppVersion } from './app-version';
import { LogAppender, LogLevel, getRootLogger, type LogEvent } from './logger/logger';
import {
  fontsMetadataResourceId,
  holidayResourceIds,
  MimeType,
  newCloudImageId,
  pricesResourceId,
  productDataResourceId,
} from './resource-kinds';
import { newUuid } from './values';

const events: LogEvent[] = [];

class MemoryAppender extends LogAppender {
  protected doPrint(event: LogEvent): void {
    events.push(event);
  }
}

getRootLogger().addAppender(new MemoryAppender('resource-kinds-spec', LogLevel.Debug));
beforeEach(() => events.splice(0));

it('asks for resources by app version, locale and tenant', () => {
  const version = new AppVersion('2.7.3');
  expect(productDataResourceId('book-a4', version, 'de_DE')).toBe('product-data-book-a4-2.7-de_DE');
  expect(pricesResourceId(version)).toBe('prices-2.7');
  expect(fontsMetadataResourceId('CZ')).toBe('fonts-metadata-1.14-CZ');
  expect(holidayResourceIds('AT', 'de_AT')).toEqual(['holidays.AT.de_AT', 'holidays-AT']);
});

describe('MimeType', () => {
  it('is found by its identifier, though two share an extension', () => {
    expect(MimeType.fromIdentifier('image/svg+xml')).toBe(MimeType.SVG);
    expect(events).toEqual([]);
  });

  it('reads an unknown identifier as JPEG and reports it', () => {
    expect(MimeType.fromIdentifier('image/gif')).toBe(MimeType.JPEG);
    expect(events.map(({ messages }) => messages[0])).toEqual(['Unknown mime type: image/gif']);
  });
});

describe('newCloudImageId', () => {
  const uuid = newUuid();
  const digest = 'd'.repeat(44);

  it.each([uuid, digest])('keeps the base of %s through copies of copies', (base) => {
    const copy = newCloudImageId(base);
    const copyOfCopy = newCloudImageId(copy);
    expect(copy).toHaveLength(base.length + 41);
    expect(copyOfCopy).toHaveLength(copy.length);
    expect(copyOfCopy.startsWith(`${base}_____`)).toBe(true);
    expect(copyOfCopy).not.toBe(copy);
    expect(events).toEqual([]);
  });

  it.each([
    ['x'.repeat(77), 'Invalid cloud image id'],
    ['x'.repeat(85), 'Invalid cloud image id'],
    ['x'.repeat(10), 'Invalid image id'],
  ])('extends the malformed id %s whole and reports it', (id, message) => {
    expect(newCloudImageId(id)).toMatch(new RegExp(`^${id}_____[0-9a-f-]{36}$`));
    expect(events.map(({ messages }) => messages.slice(0, 2))).toEqual([[message, id]]);
  });
});
