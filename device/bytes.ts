/// <reference lib="esnext.typedarrays" />

export const toBase64 = (bytes: Uint8Array): string => bytes.toBase64();

export const fromBase64 = (text: string): Uint8Array<ArrayBuffer> => Uint8Array.fromBase64(text);
