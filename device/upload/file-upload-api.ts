import { type DeviceError, DeviceErrorCode, toDeviceError } from '../errors';
import { registerDevicePlugin } from '../register';
import { beforeHandOver } from '../start/device-lock';
import { readSetting, writeSetting } from '../storage/settings';
import { UploadJob } from './upload-job';
import { showUploadNotification, type UploadNotification } from './upload-notification';
import { type UploadProgress, type UploadRequest, UploadState } from './upload-request';

/** How the customer came back to an upload; an empty type means: not at all. */
interface EntryPoint {
  readonly type: '' | 'IMAGE_UPLOAD' | 'OPEN_PROJECT';
  readonly projectId: string;
  readonly purpose: string;
}

type Report = (progress?: UploadProgress, failure?: DeviceError) => void;

/** The upload that runs, for the start after a page that went in the middle of it. */
const UNFINISHED = 'upload.unfinished';

const NO_ENTRY_POINT: EntryPoint = { type: '', projectId: '', purpose: '' };

let running: { readonly job: UploadJob; readonly end: Promise<void> } | undefined;
let isHandedOver = false;

const fileUploadPlugin = {
  async upload(request: UploadRequest, report: Report): Promise<void> {
    await this.cancel();
    const job = new UploadJob(request, report);
    addEventListener('beforeunload', askBeforeLeaving);
    const end = run(job, request, report);
    running = { job, end };
  },

  async cancel(): Promise<void> {
    running?.job.stop();
    await running?.end;
  },

  async getEntryPoint(): Promise<EntryPoint> {
    const unfinished = await readSetting(UNFINISHED);
    if (!unfinished) return NO_ENTRY_POINT;
    await noteUnfinished();
    return JSON.parse(unfinished) as EntryPoint;
  },

  /** Never: while the page is there, it goes on with the upload itself. */
  async onRedirectTriggered(_callback: (entry: EntryPoint) => void): Promise<void> {},
};

registerDevicePlugin('FileUploadAPI', fileUploadPlugin);

/** The window that takes the device also takes the upload; two would order twice. */
beforeHandOver(() => {
  isHandedOver = true;
  removeEventListener('beforeunload', askBeforeLeaving);
  running?.job.stop();
});

async function run(job: UploadJob, request: UploadRequest, report: Report): Promise<void> {
  const { resumeToProjectId: projectId, purpose, totalNumberOfImages, i18n } = request;
  await noteUnfinished({ type: 'IMAGE_UPLOAD', projectId, purpose });
  const tellEnd = (state: UploadProgress['state'], count: number) =>
    report({ count, totalNumberOfImages, state, needsForeground: false });
  try {
    const isFinished = await job.run();
    if (isHandedOver) return;
    await settle();
    if (isFinished) {
      showUploadNotification(i18n, 'UPLOAD_FINISHED');
      tellEnd(UploadState.Finished, totalNumberOfImages);
    } else tellEnd(UploadState.Cancelled, 0);
  } catch (error) {
    await settle();
    const failure = toDeviceError(error);
    showUploadNotification(i18n, notificationFor(failure));
    report(undefined, failure);
  }
}

const notificationFor = ({ code }: DeviceError): UploadNotification =>
  code === DeviceErrorCode.NotSignedIn ? 'UPLOAD_AUTHENTICATION_ERROR' : 'UPLOAD_ERROR';

async function settle(): Promise<void> {
  running = undefined;
  removeEventListener('beforeunload', askBeforeLeaving);
  await noteUnfinished();
}

/** A full disk is no reason to stop an upload. */
async function noteUnfinished(entryPoint?: EntryPoint): Promise<void> {
  await writeSetting(UNFINISHED, entryPoint ? JSON.stringify(entryPoint) : '').catch(
    () => undefined,
  );
}

const askBeforeLeaving = (event: BeforeUnloadEvent): void => event.preventDefault();
