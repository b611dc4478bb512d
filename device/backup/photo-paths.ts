/** Where projects of every kind and time say where a photo lies. */
const PATH = 'url';

/** What projects say of a photo beside its path. */
export interface ShownPhoto {
  readonly dateCreated?: string;
  readonly originalWidth?: number;
  readonly originalHeight?: number;
}

/** A project that cannot be read stays as it is: the application tells the customer about it. */
export function mapPhotoPaths(
  project: string,
  placeOf: (path: string, photo: ShownPhoto) => string,
): string {
  function read(this: ShownPhoto, name: string, value: unknown): unknown {
    return name === PATH && typeof value === 'string' ? placeOf(value, this) : value;
  }
  try {
    return JSON.stringify(JSON.parse(project, read));
  } catch {
    return project;
  }
}
