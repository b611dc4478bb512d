import { canChooseFolders } from './folder-choice';

const iphone = (version: string) =>
  `Mozilla/5.0 (iPhone; CPU iPhone OS ${version} like Mac OS X) AppleWebKit/605.1.15`;
const safari = (version: string) =>
  `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 Version/${version} Safari/605.1.15`;
const android = (browser: string) => `Mozilla/5.0 (Linux; Android 10; K) ${browser} Mobile`;

it.each([
  ['an iPhone before it could', iphone('18_3'), 5, false],
  ['an iPhone', iphone('18_4'), 5, true],
  ['an iPad before it could', safari('17.6'), 5, false],
  ['an iPad', safari('26.0'), 5, true],
  ['a Mac', safari('17.6'), 0, true],
  ['Chrome on a phone before it could', android('Chrome/131.0.0.0'), 5, false],
  ['Chrome on a phone', android('Chrome/132.0.0.0'), 5, true],
  ['Firefox on a phone before it could', android('Firefox/140.0'), 5, false],
  ['a computer with a touch screen', 'Mozilla/5.0 (Windows NT 10.0) Chrome/120.0.0.0', 10, true],
])('lets choose folders on %s: %s', (_, userAgent, maxTouchPoints, expected) => {
  expect(canChooseFolders({ ...navigator, userAgent, maxTouchPoints })).toBe(expected);
});
