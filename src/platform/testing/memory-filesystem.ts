import type { FilesystemPlugin } from '../files/filesystem-plugin';

interface FilePath {
  readonly path: string;
}

/** Stands in for the device's files in tests. */
export class MemoryFilesystem implements FilesystemPlugin {
  readonly files = new Map<string, string>();

  async readFile({ path }: FilePath): Promise<{ data: string }> {
    return { data: this.require(path) };
  }

  async writeFile({ path, data }: FilePath & { data: string }): Promise<{ uri: string }> {
    this.files.set(path, data);
    return this.getUri({ path });
  }

  async deleteFile({ path }: FilePath): Promise<void> {
    this.require(path);
    this.files.delete(path);
  }

  async rename({ from, to }: { from: string; to: string }): Promise<void> {
    this.files.set(to, this.require(from));
    this.files.delete(from);
  }

  async stat({ path }: FilePath): Promise<void> {
    this.require(path);
  }

  async readdir({ path }: FilePath): Promise<{ files: { name: string; size: number }[] }> {
    const files = [...this.files].filter(([file]) => file.startsWith(`${path}/`));
    return {
      files: files.map(([file, data]) => ({
        name: file.slice(path.length + 1),
        size: data.length,
      })),
    };
  }

  async getUri({ path }: FilePath): Promise<{ uri: string }> {
    return { uri: `file:///library/${path}` };
  }

  async mkdir(): Promise<void> {}

  private require(path: string): string {
    const data = this.files.get(path);
    if (data === undefined) throw Object.assign(new Error(path), { code: 'OS-PLUG-FILE-0008' });
    return data;
  }
}
