/** News belong to a release, whatever patches follow it. */
export interface ReleaseVersion {
  readonly major: number;
  readonly minor: number;
}

/** Reads the form in which keys of texts hold a version, such as "1_15". */
export function parseVersionKey(key: string): ReleaseVersion | undefined {
  const [major = NaN, minor = NaN] = key.split('_').map((part) => parseInt(part, 10));
  return Number.isNaN(major) || Number.isNaN(minor) ? undefined : { major, minor };
}

export function versionKeyOf({ major, minor }: ReleaseVersion): string {
  return `${major}_${minor}`;
}

/** Negative when the first version is older, positive when it is newer. */
export function compareVersions(first: ReleaseVersion, second: ReleaseVersion): number {
  return first.major - second.major || first.minor - second.minor;
}
