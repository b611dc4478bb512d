import { shareSuccess } from '@/core/async/share-success';
import { base64ToBytes, bytesToBase64 } from '@/core/util/blobs';
import { registerDevicePlugin } from '../register';

/**
 * Protects small secrets, such as the stored session, with a key that no script can read out. It
 * guards against reading the device's files, not against scripts of our own origin.
 */
const DATABASE = 'credentials';
const STORE = 'keys';
const KEY = 'session';
const IV_LENGTH = 12;

const credentialKeyPlugin = {
  async encrypt({ text }: { text: string }): Promise<{ data: string }> {
    const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
    const content = new TextEncoder().encode(text);
    const secret = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await loadKey(), content);
    return { data: bytesToBase64(new Uint8Array([...iv, ...new Uint8Array(secret)])) };
  },

  /** Rejects for anything that was not encrypted with the key of this device. */
  async decrypt({ data }: { data: string }): Promise<{ text: string }> {
    const bytes = base64ToBytes(data);
    const iv = bytes.subarray(0, IV_LENGTH);
    const secret = bytes.subarray(IV_LENGTH);
    const content = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await loadKey(), secret);
    return { text: new TextDecoder().decode(content) };
  },
};

const loadKey = shareSuccess(async (): Promise<CryptoKey> => {
  const database = await openKeyDatabase();
  const stored = await settled<CryptoKey | undefined>(
    database.transaction(STORE).objectStore(STORE).get(KEY),
  );
  if (stored) return stored;
  const created = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  await settled(database.transaction(STORE, 'readwrite').objectStore(STORE).put(created, KEY));
  return created;
});

function openKeyDatabase(): Promise<IDBDatabase> {
  const request = indexedDB.open(DATABASE, 1);
  request.addEventListener('upgradeneeded', () => request.result.createObjectStore(STORE));
  return settled(request);
}

const settled = <Value>(request: IDBRequest<Value>): Promise<Value> =>
  new Promise((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result));
    request.addEventListener('error', () => reject(request.error ?? new Error('No key storage')));
  });

registerDevicePlugin('CredentialKey', credentialKeyPlugin);
