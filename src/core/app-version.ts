const VERSION_TEXT = /^(\d+)\.(\d+)\.(\d+)([-(].*)?$/s;

export class AppVersion {
  readonly major: number;
  readonly minor: number;
  readonly patch: number;
  /** All that follows the patch number, its leading "-" or "(" included. */
  readonly suffix: string;

  constructor(text: string) {
    const parts = VERSION_TEXT.exec(text);
    if (!parts) throw new Error(`Cannot parse app version ${text}`);
    this.major = Number(parts[1]);
    this.minor = Number(parts[2]);
    this.patch = Number(parts[3]);
    this.suffix = parts[4] ?? '';
  }

  /** Negative when this version is older, positive when it is newer; the suffix never counts. */
  compareTo(other: AppVersion): number {
    return this.compareToMajorMinor(other) || this.patch - other.patch;
  }

  compareToMajorMinor(other: AppVersion): number {
    return this.major - other.major || this.minor - other.minor;
  }

  toString(): string {
    return this.toMajorMinorPatchString() + this.suffix;
  }

  toMajorMinorString(): string {
    return `${this.major}.${this.minor}`;
  }

  toMajorMinorPatchString(): string {
    return `${this.toMajorMinorString()}.${this.patch}`;
  }
}
