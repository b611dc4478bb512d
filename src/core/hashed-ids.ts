import { sha256 } from '@noble/hashes/sha2.js';

/** The id of a photo in the device's gallery. */
export function galleryImageId(path: string, dateAdded: number, size: number): string {
  return hashText(`v2${path}${dateAdded}${size}`);
}

export function hashText(text: string): string {
  return hashToSafeString(new TextEncoder().encode(text));
}

/** A digest of 44 characters that can stand in addresses and file names. */
export function hashToSafeString(bytes: Uint8Array): string {
  const digest = btoa(String.fromCharCode(...sha256(bytes)));
  return digest.replace(/[^a-z0-9.]/gi, '_');
}
