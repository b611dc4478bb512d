/** Files in the app's private storage; paths are relative to it. */
export abstract class FileApi {
  abstract readFile(path: string): Promise<string>;
  abstract writeFile(path: string, text: string): Promise<void>;
  abstract writeBinaryFile(path: string, data: Uint8Array<ArrayBuffer>): Promise<void>;
  abstract deleteFile(path: string): Promise<void>;
  /** Takes the place of a file that is there, and no more room on the disk. */
  abstract moveFile(from: string, to: string): Promise<void>;
  /** An address under which the web view can load the file. */
  abstract getAbsoluteFileURL(path: string): Promise<string>;
  abstract fileExists(path: string): Promise<boolean>;
  /** The bytes of each file in a folder, by its name. */
  abstract getFileSizes(folder: string): Promise<Map<string, number>>;
  abstract createDirectory(path: string): Promise<void>;
}
