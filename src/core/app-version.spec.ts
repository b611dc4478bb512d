import { AppVersion } from './app-version';

describe('AppVersion', () => {
  it.each(['2.14.0', '2.14.0-beta.1', '2.14.0(345)'])('prints %s as it was read', (text) => {
    expect(new AppVersion(text).toString()).toBe(text);
  });

  it.each(['2.14', '2.14.x', '2.14.0 beta', 'v2.14.0', ''])('refuses "%s"', (text) => {
    expect(() => new AppVersion(text)).toThrow(`Cannot parse app version ${text}`);
  });

  it.each([
    ['2.9.0', '2.10.0', -1, -1],
    ['10.0.0', '9.99.99', 1, 1],
    ['2.14.0-beta', '2.14.0', 0, 0],
    ['2.14.1', '2.14.0', 1, 0],
  ])('compares %s with %s', (a, b, full, majorMinor) => {
    const [left, right] = [new AppVersion(a), new AppVersion(b)];
    expect(Math.sign(left.compareTo(right))).toBe(full);
    expect(Math.sign(left.compareToMajorMinor(right))).toBe(majorMinor);
  });
});
