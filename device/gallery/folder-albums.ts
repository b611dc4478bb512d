import { CAMERA_ALBUM, listAlbums, SCREENSHOT_ALBUM } from './photo-table';

interface PhotoOfFolder {
  readonly file: File;
  /** The name of its folder. */
  readonly album: string;
  readonly origin: string;
}

const folderOf = ({ webkitRelativePath: path }: File): string =>
  path.slice(0, path.lastIndexOf('/') + 1);

/**
 * Folders of one name, such as those of every year's holidays, get albums of their own. A folder that
 * was brought before is known by its photos, of which some have these paths.
 */
export async function toAlbumOfFolder<Photo extends PhotoOfFolder>(
  photos: readonly Photo[],
  knownPaths: ReadonlyMap<string, string>,
): Promise<Photo[]> {
  const shared = [CAMERA_ALBUM, SCREENSHOT_ALBUM];
  const taken = new Set((await listAlbums()).map(({ id }) => id));
  const albums = new Map<string, string>();
  for (const { file, album, origin } of photos) {
    const known = knownPaths.get(origin)?.split('/').at(-2);
    if (known === album || known?.replace(/ \d\d?$/, '') === album) {
      albums.set(folderOf(file), known);
    }
  }
  return photos.map((photo) => {
    const folder = folderOf(photo.file);
    if (folder === '' || shared.includes(photo.album)) return photo;
    const album = albums.get(folder) ?? freeName(photo.album, taken);
    albums.set(folder, album);
    taken.add(album);
    return { ...photo, album };
  });
}

function freeName(wanted: string, taken: ReadonlySet<string>): string {
  let name = wanted;
  for (let number = 2; taken.has(name); number++) name = `${wanted} ${number}`;
  return name;
}
