import { DeviceError, DeviceErrorCode } from '../errors';
import { registerDevicePlugin } from '../register';

/** How the customer came back through a notification; an empty type means: not at all. */
interface EntryPoint {
  readonly type: '' | 'IMAGE_UPLOAD' | 'OPEN_PROJECT';
  readonly projectId: string;
  readonly purpose: string;
}

interface UploadProgress {
  readonly count: number;
  readonly totalNumberOfImages: number;
  readonly state: number;
  readonly needsForeground: boolean;
}

interface UploadRequest {
  readonly projectId: string;
  readonly resumeToProjectId: string;
  readonly purpose: 'CLOUD' | 'SHOPPINGCART';
  readonly backendUrl: string;
  readonly sessionInfo: { readonly name: string; readonly id: string };
  readonly i18n: Readonly<Record<string, string>>;
  readonly totalNumberOfImages: number;
  readonly tenantAndLocale: string;
  readonly imageData: readonly UploadEntry[];
}

interface UploadEntry {
  readonly id: string;
  readonly type: string;
  readonly originalPath?: string;
  readonly imageContent?: string;
  readonly targetSize: { readonly width: number; readonly height: number };
  readonly originalSize: { readonly width: number; readonly height: number };
  readonly jpgQuality: number;
  readonly useOriginalImage?: boolean;
  readonly mimeType: string;
}

type UploadCallback = (progress?: UploadProgress, failure?: DeviceError) => void;

const fileUploadPlugin = {
  /** The device cannot upload yet and says so, instead of taking a job it will not do. */
  async upload(_request: UploadRequest, _report: UploadCallback): Promise<void> {
    const errorMsg = 'This device cannot upload photos yet';
    throw new DeviceError(DeviceErrorCode.Internal, errorMsg, { errorMsg });
  },

  async cancel(): Promise<void> {},

  async getEntryPoint(): Promise<EntryPoint> {
    return { type: '', projectId: '', purpose: '' };
  },

  async onRedirectTriggered(_callback: (entry: EntryPoint) => void): Promise<void> {},
};

registerDevicePlugin('FileUploadAPI', fileUploadPlugin);
