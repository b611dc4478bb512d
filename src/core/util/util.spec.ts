import { Subject } from 'rxjs';
import { lazyAsyncOnce, retry } from '../async/retry';
import { AspectRatio } from '../geometry/aspect-ratio';
import { RecordMap } from '../state/record-map';
import {
  chunk,
  findLastIndex,
  mostCommonValue,
  shuffleDifferent,
  splitEvenly,
  uniqueBy,
} from './arrays';
import { assertDefined, assertEquals } from './assertions';
import { beginningOf } from './beginning-of';
import {
  base64ToBytes,
  blobToDataUrl,
  bytesToBase64,
  downloadBlob,
  stripDataUrlPrefix,
} from './blobs';
import { mergeMapOfSets, minBy } from './collections';
import { createEmitter } from './emitter';
import { deepEqual, shallowEqual } from './equality';
import { sanitizePlainText, sanitizeRichText } from './html';
import { currentValueOf, toAsyncIterable } from './streams';
import { isAbsoluteUrl, parseBoolean, stripKnownPathPrefix } from './texts';

describe('Assertions', () => {
  it('let everything pass that is there', () => {
    expect(() => assertDefined(0)).not.toThrow();
    expect(() => assertDefined('')).not.toThrow();
    expect(() => assertEquals(1, '1')).not.toThrow();
    expect(() => assertDefined(null)).toThrow("Expected 'val' to be defined, but received null");
    expect(() => assertEquals(1, 2)).toThrow("Expected 'val' to be 2, but received 1");
  });
});

describe('Lists', () => {
  it('split into pieces', () => {
    const seven = [1, 2, 3, 4, 5, 6, 7];
    expect(chunk(seven, 3)).toEqual([[1, 2, 3], [4, 5, 6], [7]]);
    expect(chunk(seven, 0)).toEqual([]);
    expect(splitEvenly(seven, 3)).toEqual([
      [1, 2, 3],
      [4, 5],
      [6, 7],
    ]);
    expect(splitEvenly([1], 3)).toEqual([[1], [], []]);
  });

  it('tell their most common value, the first seen on a tie', () => {
    expect(mostCommonValue(['a', 'b', 'b', 'a'])).toEqual({
      commonValue: 'a',
      isConsistent: false,
    });
    expect(mostCommonValue([{ x: 1 }, { x: 1 }])).toEqual({
      commonValue: { x: 1 },
      isConsistent: true,
    });
  });

  it('find the element a caller means', () => {
    const photos = [
      { id: 'a', rating: 2 },
      { id: 'b', rating: 1 },
      { id: 'a', rating: 1 },
    ];
    expect(minBy(photos, ({ rating }) => rating)).toBe(photos[2]);
    expect(uniqueBy(photos, ({ id }) => id)).toEqual([photos[0], photos[1]]);
    expect(findLastIndex(photos, ({ rating }) => rating > 5)).toBeUndefined();
  });

  it('come out in another order when shuffled', () => {
    const list = [1, 2, 3];
    const shuffled = shuffleDifferent(list, 100);
    expect(shuffled).not.toEqual(list);
    expect(shuffled.toSorted()).toEqual(list);
    expect(shuffleDifferent([1, 1], 3)).toEqual([1, 1]);
  });
});

it('mergeMapOfSets fills present sets and shares new ones', () => {
  const target = new Map<string, Set<number> | null>([
    ['a', new Set([1])],
    ['none', null],
  ]);
  const source = new Map([
    ['a', new Set([2])],
    ['b', new Set([3])],
    ['none', new Set([4])],
  ]);
  mergeMapOfSets(target, source);
  expect(target.get('a')).toEqual(new Set([1, 2]));
  expect(target.get('b')).toBe(source.get('b'));
  expect(target.get('none')).toBeNull();
});

it.each<[string, unknown, unknown, boolean]>([
  ['loose leaves', { a: 1, b: null }, { a: '1', b: undefined }, true],
  ['a missing field', { a: undefined }, {}, false],
  ['a list and a record', [], {}, false],
  ['dates', [new Date(5)], [new Date(5)], true],
  ['maps', new Map([['a', { x: 1 }]]), new Map([['a', { x: 2 }]]), false],
  ['sets of records', new Set([{ x: 1 }]), new Set([{ x: 1 }]), true],
  ['two files', new Blob(['a']), new Blob(['b']), false],
  ['two addresses', { at: new URL('https://a.at') }, { at: new URL('https://b.at') }, false],
  ['what has a class of ours', new AspectRatio(2), new AspectRatio(2), true],
  ['records without prototype', Object.create(null), {}, true],
  ['records', RecordMap.from([['a', { x: 1 }]]), RecordMap.from([['a', { x: 1 }]]), true],
  [
    'records in another order',
    RecordMap.from([
      ['a', {}],
      ['b', {}],
    ]),
    RecordMap.from([
      ['b', {}],
      ['a', {}],
    ]),
    false,
  ],
])('deepEqual compares %s', (_what, a, b, expected) => {
  expect(deepEqual(a, b)).toBe(expected);
  expect(deepEqual(b, a)).toBe(expected);
});

it('shallowEqual tells fields apart by their names, even while they are empty', () => {
  const photo = {};
  expect(shallowEqual({ photo, page: 1 }, { page: 1, photo })).toBe(true);
  expect(shallowEqual({ photo }, { photo: {} })).toBe(false);
  expect(shallowEqual({ page: undefined }, { photo: undefined })).toBe(false);
});

describe('Texts', () => {
  it('read as yes or no', () => {
    expect(['YES', 1, true, 'on', 'y', '', undefined].map(parseBoolean)).toEqual([
      ...[true, true, true, true],
      ...[false, false, false],
    ]);
  });

  it('are addresses with or without a host', () => {
    const texts = ['//shop/x', 'HTTPS://shop', 'assets/x.png', '/assets//x.png'];
    expect(texts.map(isAbsoluteUrl)).toEqual([true, true, false, false]);
  });

  it('are cut before an emoji that would be torn apart', () => {
    const text = 'Mia 👩🏽‍🚀 Ben';
    expect([4, 6, 10, 11, 99].map((length) => beginningOf(text, length))).toEqual([
      ...['Mia ', 'Mia ', 'Mia '],
      ...['Mia 👩🏽‍🚀', text],
    ]);
  });

  it('lose a known path prefix', () => {
    const url = '/a/assets/fonts/f.ttf?v=2';
    expect(stripKnownPathPrefix(url, ['assets'])).toBe('fonts/f.ttf');
    expect(() => stripKnownPathPrefix(url, ['assets', 'images'])).toThrow(
      '/a/assets/fonts/f.ttf?v=2 does not contain the known prefix assets/images',
    );
  });

  it('keep only harmless markup', () => {
    const html =
      '<p style="color: red" class="x" data-a="1" onclick="a()"> a  <b style="color: red">b</b>' +
      '<span style="font-size: 2px">c</span><script>d</script><style>p {}</style></p>';
    expect(sanitizeRichText(html)).toBe(
      '<p style="color: red"> a  <b>b</b><span style="font-size: 2px">c</span></p>',
    );
    expect(sanitizePlainText('1 < 2 & <b>3</b>')).toBe('1 &lt; 2 &amp; &lt;b&gt;3&lt;/b&gt;');
  });
});

describe('Streams', () => {
  it('answer what they deliver at once', () => {
    expect(currentValueOf(new Subject())).toBeUndefined();
  });

  it('can be read in a loop, early values and waiting readers included', async () => {
    const source = new Subject<number | null>();
    const values = toAsyncIterable(source);
    source.next(1);
    source.next(null);
    expect(await values.next()).toEqual({ value: 1 });
    expect(await values.next()).toEqual({ value: null });
    const waiting = values.next();
    source.next(3);
    expect(await waiting).toEqual({ value: 3 });
    source.error(new Error('cut off'));
    await expect(values.next()).rejects.toThrow('cut off');
  });

  it('are left when the loop ends early', async () => {
    const source = new Subject<number>();
    const values = toAsyncIterable(source);
    source.next(1);
    source.next(2);
    for await (const value of values) {
      expect(value).toBe(1);
      break;
    }
    expect(source.observed).toBe(false);
    expect(await values.next()).toEqual({ value: undefined, done: true });
  });
});

it('createEmitter delivers until it is closed', () => {
  const { transmitter, receiver } = createEmitter<number>();
  const heard: string[] = [];
  const remove = receiver.listen((value) => heard.push(`a${value}`));
  receiver.listen((value) => heard.push(`b${value}`));
  transmitter.emit(1);
  remove();
  transmitter.emit(2);
  transmitter.close();
  receiver.listen((value) => heard.push(`c${value}`));
  transmitter.emit(3);
  expect(heard).toEqual(['a1', 'b1', 'b2']);
});

describe('Trying again', () => {
  it('makes one attempt more than it may repeat', async () => {
    let attempts = 0;
    const fail = () => {
      throw new Error(`attempt ${++attempts}`);
    };
    await expect(retry(fail, { times: 2 })).rejects.toThrow('attempt 3');
    await expect(retry(fail, { times: 2, isRecoverable: () => false })).rejects.toThrow(
      'attempt 4',
    );
    const succeedLater = async (from: number) => (++attempts > from ? attempts : fail());
    expect(await retry(succeedLater, { times: 5 }, 6)).toEqual({ retries: 1, result: 7 });
  });

  it('creates a lazy value anew only after a failure', async () => {
    const create = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue('font');
    const load = lazyAsyncOnce(create);
    await expect(load()).rejects.toThrow('offline');
    expect([await load(), await load()]).toEqual(['font', 'font']);
    expect(create).toHaveBeenCalledTimes(2);
  });
});

it.each(['this browser', 'an older one'])('turns bytes into text and back in %s', (browser) => {
  const isOlder = browser === 'an older one';
  const { fromBase64, prototype } = Uint8Array as { fromBase64?: unknown; prototype: object };
  const { toBase64 } = prototype as { toBase64?: unknown };
  if (isOlder) {
    Object.assign(Uint8Array, { fromBase64: undefined });
    Object.assign(prototype, { toBase64: undefined });
    onTestFinished(() => {
      Object.assign(Uint8Array, { fromBase64 });
      Object.assign(prototype, { toBase64 });
    });
  }
  const bytes = Uint8Array.from({ length: 100_001 }, (_, index) => index);
  const text = bytesToBase64(bytes);
  expect(Uint8Array.from(atob(text), (sign) => sign.charCodeAt(0))).toEqual(bytes);
  expect(base64ToBytes(text)).toEqual(bytes);
});

it('a blob becomes a data address', async () => {
  expect(await blobToDataUrl(new Blob(['hi'], { type: 'text/plain' }))).toBe(
    'data:text/plain;base64,aGk=',
  );
});

it('a download leaves no address behind, even when it fails', () => {
  const revoke = vi.spyOn(URL, 'revokeObjectURL');
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    throw new Error(`${this.download} at ${this.href}`);
  });
  expect(() => downloadBlob(new Blob(['hi']), 'design.zip')).toThrow(/^design\.zip at blob:/);
  expect(revoke).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/^blob:/));
  click.mockRestore();
  revoke.mockRestore();
});

it('a data address gives up only its head', () => {
  expect(stripDataUrlPrefix('data:image/png;base64,aGk=,x')).toBe('aGk=,x');
  expect(stripDataUrlPrefix('aGk=')).toBe('aGk=');
});
