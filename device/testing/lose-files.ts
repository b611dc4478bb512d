const CHANNEL = 'lose-files';

/** Runs in a worker before its program, whose addresses it completes for a worker without one. */
function keepFilesAtHand(channel: string, origin: string): void {
  const prototype = FileSystemFileHandle.prototype as unknown as {
    createSyncAccessHandle(): Promise<{ close(): void }>;
  };
  const { createSyncAccessHandle } = prototype;
  const files: { close(): void }[] = [];
  prototype.createSyncAccessHandle = async function () {
    const file = await createSyncAccessHandle.call(this);
    files.push(file);
    return file;
  };
  const page = new BroadcastChannel(channel);
  page.onmessage = () => {
    for (const file of files) file.close();
    page.postMessage('');
  };
  const { fetch } = globalThis;
  globalThis.fetch = (path, options) => fetch(new URL(String(path), origin), options);
}

/** Workers started from now on can lose their open files, as Safari takes them away. */
export function startWorkersThatLoseFiles(): void {
  const script = (text: string) =>
    URL.createObjectURL(new Blob([text], { type: 'text/javascript' }));
  const parameters = JSON.stringify([CHANNEL, location.origin]);
  const before = script(`(${keepFilesAtHand.toString()})(...${parameters})`);
  const { Worker } = globalThis;
  vi.stubGlobal(
    'Worker',
    class extends Worker {
      constructor(program: URL, options: WorkerOptions) {
        super(script(`import '${before}'; import '${program.href}';`), options);
      }
    },
  );
}

export async function loseFiles(): Promise<void> {
  const workers = new BroadcastChannel(CHANNEL);
  const areClosed = new Promise((resolve) => (workers.onmessage = resolve));
  workers.postMessage('');
  await areClosed;
  workers.close();
}
