const sinceVersion = (userAgent: string, browser: RegExp, version: number): boolean =>
  Number(browser.exec(userAgent)?.[1]?.replace('_', '.') ?? Infinity) >= version;

/** Phones and tablets took the wish for a whole folder long before they could fulfil it. */
export function canChooseFolders({ userAgent, maxTouchPoints } = navigator): boolean {
  if (userAgent.includes('Android')) {
    return (
      sinceVersion(userAgent, /Chrome\/(\d+)/, 132) &&
      sinceVersion(userAgent, /Firefox\/(\d+)/, 141)
    );
  }
  // Tablets of Apple say that they are computers.
  const isApple = userAgent.includes('Mac OS X') && maxTouchPoints > 1;
  return !isApple || sinceVersion(userAgent, /(?:OS |Version\/)(\d+[._]\d+)/, 18.4);
}
