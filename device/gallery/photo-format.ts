export type PhotoFormat = 'image/jpeg' | 'image/png' | 'image/webp' | 'image/heic' | 'image/avif';

/** Read from the content: photos travel under the names of other formats. */
export function formatOf(photo: ArrayBuffer): PhotoFormat | undefined {
  const start = String.fromCharCode(...new Uint8Array(photo.slice(0, 12)));
  if (start.startsWith('\xff\xd8')) return 'image/jpeg';
  if (start.startsWith('\x89PNG')) return 'image/png';
  if (/^RIFF.{4}WEBP/s.test(start)) return 'image/webp';
  if (/^.{4}ftypavi/s.test(start)) return 'image/avif';
  return /^.{4}ftyp(hei|hev|mif|msf)/s.test(start) ? 'image/heic' : undefined;
}
