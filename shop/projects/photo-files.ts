import { randomUUID } from 'node:crypto';
import { createWriteStream, existsSync, mkdirSync, readdirSync, rmSync } from 'node:fs';
import { link, readFile, rename, rm } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { Transform, type Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import sharp, { type Sharp } from 'sharp';
import { notFound, ShopError } from '../server/errors.ts';

export interface StoredPhoto {
  readonly file: string;
  readonly width: number;
  readonly height: number;
}

const extensions: Readonly<Record<string, string>> = { jpeg: 'jpg', png: 'png', webp: 'webp' };

const invalidSize = (received: number, announced: number) =>
  new ShopError(
    400,
    'projectResource.invalidSize',
    `${received} bytes came, ${announced} were announced.`,
  );

function refuseLost(error: NodeJS.ErrnoException): never {
  throw error.code === 'ENOENT' ? notFound('upload') : error;
}

/** Photos lie in 256 folders by the first letters of their random names. */
export class PhotoFiles {
  readonly #photos: string;
  readonly #uploads: string;

  constructor(dataFolder: string) {
    this.#photos = join(dataFolder, 'photos');
    this.#uploads = join(dataFolder, 'uploads');
    mkdirSync(this.#uploads, { recursive: true });
  }

  /**
   * Streams an upload to the disk; more or fewer bytes than announced leave nothing behind. What is
   * too much is read but not stored: a sender that is cut off would never see the answer. The same
   * picture may be sent again while the first one is being confirmed, so it takes its place whole.
   */
  async receive(uploadId: string, content: Readable, announcedSize: number): Promise<void> {
    const file = join(this.#uploads, `${uploadId}.${randomUUID()}`);
    let received = 0;
    const announced = new Transform({
      transform(chunk: Buffer, _encoding, done) {
        received += chunk.length;
        done(null, received <= announcedSize ? chunk : undefined);
      },
    });
    try {
      await pipeline(content, announced, createWriteStream(file));
      if (received !== announcedSize) throw invalidSize(received, announcedSize);
      await rename(file, join(this.#uploads, uploadId));
    } catch (error) {
      await rm(file, { force: true });
      throw error;
    }
  }

  /** Makes a photo of its own from a received upload, which stays. */
  async keep(uploadId: string): Promise<StoredPhoto> {
    const upload = join(this.#uploads, `${uploadId}.${randomUUID()}`);
    await link(join(this.#uploads, uploadId), upload).catch(refuseLost);
    const { format, width, height } = await readPicture(upload);
    const file = `${randomUUID()}.${extensions[format]}`;
    mkdirSync(dirname(this.#pathOf(file)), { recursive: true });
    await rename(upload, this.#pathOf(file));
    return { file, width, height };
  }

  async forgetUpload(uploadId: string): Promise<void> {
    await rm(join(this.#uploads, uploadId), { force: true });
  }

  /** Scaled copies are made when they are first asked for. */
  async scaled(file: string, longEdge: number): Promise<string> {
    const original = this.#pathOf(file);
    const copy = original.replace(/\.\w+$/, (extension) => `-${longEdge}${extension}`);
    if (existsSync(copy)) return copy;
    const unfinished = original.replace(/\.\w+$/, (extension) => `-${randomUUID()}${extension}`);
    await sharp(original, { failOn: 'none' })
      .autoOrient()
      .resize({ width: longEdge, height: longEdge, fit: 'inside', withoutEnlargement: true })
      .toFile(unfinished);
    await rename(unfinished, copy);
    return copy;
  }

  /** Removes all other uploads. */
  keepUploads(uploadIds: ReadonlySet<string>): void {
    for (const uploadId of readdirSync(this.#uploads)) {
      if (!uploadIds.has(uploadId)) rmSync(join(this.#uploads, uploadId));
    }
  }

  clear(): void {
    rmSync(this.#photos, { recursive: true, force: true });
  }

  #pathOf(file: string): string {
    return join(this.#photos, file.slice(0, 2), file);
  }
}

async function readPicture(file: string): Promise<StoredPhoto & { readonly format: string }> {
  try {
    const { format, autoOrient } = await sharp(file).metadata();
    if (extensions[format] && (await isWhole(file))) return { file, format, ...autoOrient };
  } catch {
    // What sharp cannot read is refused below like a picture of another format.
  }
  await rm(file);
  throw new ShopError(400, 'projectResource.invalidPicture');
}

const endOfJpeg = Buffer.from([0xff, 0xd9]);

/** Many JPEGs lack nothing but the mark at their end; with it, half a picture still lacks its rest. */
async function isWhole(file: string): Promise<boolean> {
  if (await canBeRead(sharp(file, { failOn: 'truncated' }))) return true;
  const completed = Buffer.concat([await readFile(file), endOfJpeg]);
  return canBeRead(sharp(completed, { failOn: 'warning' }));
}

const canBeRead = (picture: Sharp): Promise<boolean> =>
  picture
    .resize(64)
    .toBuffer()
    .then(
      () => true,
      () => false,
    );
