/** Where projects of every kind and time say where a photo lies. */
const PATH = 'url';

/** A project that cannot be read stays as it is: the application tells the customer about it. */
export function mapPhotoPaths(project: string, placeOf: (path: string) => string): string {
  try {
    const read = (name: string, value: unknown): unknown =>
      name === PATH && typeof value === 'string' ? placeOf(value) : value;
    return JSON.stringify(JSON.parse(project, read));
  } catch {
    return project;
  }
}
