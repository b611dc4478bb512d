import { crc32, deflateSync } from 'node:zlib';

const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const length = Buffer.alloc(4);
  length.writeUInt32BE(data.length);
  const checksum = Buffer.alloc(4);
  checksum.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, checksum]);
}

export type Rgb = readonly [red: number, green: number, blue: number];

/** Paints a picture point by point into a PNG file. */
export function png(width: number, height: number, colorAt: (x: number, y: number) => Rgb): Buffer {
  const rows = Buffer.alloc((width * 3 + 1) * height);
  let offset = 0;
  for (let y = 0; y < height; y++) {
    // Each point is stored as its difference to the left one, which deflates best for soft colours.
    rows[offset++] = 1;
    let [red, green, blue] = [0, 0, 0];
    for (let x = 0; x < width; x++) {
      const color = colorAt(x, y);
      rows[offset++] = color[0] - red;
      rows[offset++] = color[1] - green;
      rows[offset++] = color[2] - blue;
      [red, green, blue] = color;
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 2, 0, 0, 0], 8);
  const image = chunk('IDAT', deflateSync(rows, { level: 5 }));
  return Buffer.concat([signature, chunk('IHDR', header), image, chunk('IEND', Buffer.alloc(0))]);
}
