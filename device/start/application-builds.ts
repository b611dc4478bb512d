import { noConnection, toDeviceError } from '../errors';
import { registerDevicePlugin } from '../register';
import { notePartMissing } from './missing-parts';

interface WorkerAnswer {
  readonly percent?: number;
  readonly failure?: string;
  readonly value?: unknown;
}

type ShowPercent = (percent: number) => void;

/** A worker that was exchanged meanwhile may not know what is asked, or may have ended with it. */
const SILENT_AFTER = 3000;

/** Keeps the build of a first start for those without a connection. */
export const keepOwnBuild = (): void => void askWorker('keep-build').catch(() => undefined);

/** Whether the device's data were last used by another build than this window's. */
export const isOtherBuildInUse = async (): Promise<boolean> =>
  (await askWorker('has-earlier-build')) === true;

registerDevicePlugin('ApplicationBuilds', {
  use: () => askWorker('use-build'),
  hasEarlier: async () => ({ hasEarlier: await isOtherBuildInUse() }),
  returnToEarlier: (question: object) => askWorker('return-to-earlier-build', { question }),
  fetchNewer: async (_: unknown, showPercent: ShowPercent) => {
    let isNewer: unknown;
    while (isNewer === undefined) {
      isNewer = await askWorker('fetch-newer-build', {}, showPercent);
    }
    return { isNewer };
  },
  notePartMissing: async ({ failure }: { failure: string }) => ({
    isAsking: await notePartMissing(failure),
  }),
});

/** Answers nothing where the service worker says nothing. */
function askWorker(name: string, wish = {}, showPercent?: ShowPercent): Promise<unknown> {
  const { port1, port2 } = new MessageChannel();
  return new Promise((resolve, reject) => {
    let silence = setTimeout(resolve, SILENT_AFTER);
    port1.onmessage = ({ data }: MessageEvent<WorkerAnswer>) => {
      clearTimeout(silence);
      if (data.percent !== undefined) {
        showPercent?.(data.percent);
        silence = setTimeout(resolve, SILENT_AFTER);
      } else if (data.failure === undefined) resolve(data.value);
      else reject(toFailure(data.failure));
    };
    const { controller } = navigator.serviceWorker;
    controller?.postMessage({ name, files: startFiles(), ...wish }, [port2]);
  });
}

/** Errors keep nothing but their names on the way. */
function toFailure(name: string): Error {
  if (name === 'TypeError') return noConnection('The server did not answer');
  return toDeviceError(new DOMException('The service worker has failed', name));
}

/** They tell a page's build from all others. */
const startFiles = (): (string | null)[] =>
  [...document.querySelectorAll('script[src]')].map((script) => script.getAttribute('src'));
