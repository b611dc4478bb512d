const versionText = /^(\d+)\.(\d+)\.\d+(?:[-(].*)?$/;

/** "2.14.0(345)" becomes "2.14", the form that stands in resource ids. */
export function majorMinorOf(version: string): string | undefined {
  const match = versionText.exec(version);
  return match ? `${Number(match[1])}.${Number(match[2])}` : undefined;
}
