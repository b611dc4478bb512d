import { existsSync, readdirSync } from 'node:fs';

/** Files below the folders whose names end so, as paths from the project's root. */
export function listFiles(folders: readonly string[], ending: string): string[] {
  return folders.filter(existsSync).flatMap((folder) =>
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile() && entry.name.endsWith(ending))
      .map((entry) => `${entry.parentPath}/${entry.name}`.replaceAll('\\', '/')),
  );
}
