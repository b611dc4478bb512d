import { OneAtATime } from '@/core/async/one-at-a-time';
import { version } from '../../package.json';
import { DeviceError, DeviceErrorCode } from '../errors';
import type { SendBytes } from './send-bytes';
import type { UploadRequest } from './upload-request';

type Step = 'GET_UPLOAD_URL' | 'UPLOAD' | 'CONFIRM_UPLOAD';

export interface SentPicture {
  readonly id: string;
  readonly content: Blob;
  readonly width: number;
  readonly height: number;
  readonly quality: number;
}

const PROJECTS = '/api/secure/project';
const ATTEMPTS = 5;
/** Enough to change from one network to another; who has none should soon know. */
const ATTEMPTS_OFFLINE = 3;
const FIRST_PAUSE = 500;
/** Milliseconds for an answer of a few words. */
const PATIENCE = 15_000;

/** Brings pictures to the shop, one call after the other, over connections that may break. */
export class ShopUploads {
  private readonly weakLine = new OneAtATime();
  private hasBroken = false;

  constructor(
    private readonly request: Pick<
      UploadRequest,
      'backendUrl' | 'projectId' | 'sessionInfo' | 'tenantAndLocale'
    >,
    private readonly signal: AbortSignal,
    private readonly sendBytes: SendBytes,
  ) {}

  /** A picture that the shop cannot confirm was lost there. */
  async send(picture: SentPicture, onSent: (part: number) => void): Promise<void> {
    await this.sendOnce(picture, onSent).catch((error: unknown) => {
      if (isLostInShop(error)) return this.sendOnce(picture, onSent);
      throw error;
    });
  }

  private async sendOnce(
    { id, content, width, height, quality }: SentPicture,
    onSent: (part: number) => void,
  ): Promise<void> {
    const resource = encodeURIComponent(id);
    const query = `contentLength=${content.size}&imageHeight=${height}&imageWidth=${width}&resolution=1`;
    const address = `/${this.request.projectId}/resource/${resource}/uploadV2?${query}`;
    const { url } = (await (await this.ask('GET_UPLOAD_URL', 'GET', address)).json()) as {
      url: string;
    };
    await this.sendPicture(url, content, onSent);
    const confirmation = `/resources/${resource}/confirmUpload?quality=${quality}&resolution=1`;
    await this.ask('CONFIRM_UPLOAD', 'POST', confirmation);
  }

  /** Pictures that share a line which breaks again and again would never arrive. */
  private async sendPicture(
    url: string,
    content: Blob,
    onSent: (part: number) => void,
  ): Promise<void> {
    let sentPart = 0;
    const noteSent = (part: number) => {
      sentPart = part;
      onSent(part);
    };
    const send = () => {
      sentPart = 0;
      return this.sendBytes(url, content, this.signal, noteSent);
    };
    const sendAlone = () => (this.hasBroken ? this.weakLine.run(send) : send());
    await this.call('UPLOAD', sendAlone, () => sentPart > 0);
  }

  private ask(step: Step, method: string, address: string): Promise<Response> {
    const { backendUrl, sessionInfo, tenantAndLocale } = this.request;
    const headers = {
      'X-Authentication': sessionInfo.id,
      'X-Client-Version': version,
      'X-Locale': tenantAndLocale,
    };
    return this.call(step, () =>
      this.fetchInTime(backendUrl + PROJECTS + address, { method, headers }),
    );
  }

  /** A line that is up and says nothing is a broken one. */
  private async fetchInTime(address: string, request: RequestInit): Promise<Response> {
    this.signal.throwIfAborted();
    const end = new AbortController();
    const stop = () => end.abort();
    const timer = setTimeout(stop, PATIENCE);
    this.signal.addEventListener('abort', stop);
    try {
      return await fetch(address, { ...request, signal: end.signal });
    } finally {
      clearTimeout(timer);
      this.signal.removeEventListener('abort', stop);
    }
  }

  private async call(
    step: Step,
    request: () => Promise<Response>,
    hasReached = () => false,
  ): Promise<Response> {
    for (let attempt = 1; ; attempt++) {
      const response = await request().catch((error: unknown) => {
        this.signal.throwIfAborted();
        return String(error);
      });
      if (response instanceof Response && response.ok) return response;
      const isPassing = typeof response === 'string' || response.status >= 500;
      const isLast = attempt >= (navigator.onLine ? ATTEMPTS : ATTEMPTS_OFFLINE);
      if (!isPassing || isLast) throw await toFailure(step, response);
      this.hasBroken ||= typeof response === 'string';
      // Where the line is there again soon, a picture needs all the time until the next break.
      await pause(hasReached() ? FIRST_PAUSE : FIRST_PAUSE * 2 ** (attempt - 1));
      this.signal.throwIfAborted();
    }
  }
}

function isLostInShop(error: unknown): boolean {
  const { call, status } = error instanceof DeviceError ? error.data : {};
  return call === 'CONFIRM_UPLOAD' && status === 404;
}

interface Refusal {
  readonly id?: string;
  readonly globalErrors?: readonly { readonly code: string }[];
}

async function toFailure(step: Step, response: Response | string): Promise<DeviceError> {
  const isAnswered = typeof response !== 'string';
  const refusal = isAnswered ? ((await response.json().catch(() => ({}))) as Refusal) : {};
  const code = refusal.globalErrors?.[0]?.code ?? '';
  const status = isAnswered ? response.status : 0;
  const message = isAnswered ? `${status} ${code}` : response;
  const requestId = refusal.id ?? '';
  const data = { call: step, requestId, internalMsg: message, status, refusal: code };
  return new DeviceError(codeFor(status, code), message, { ...data, errorMsg: message });
}

function codeFor(status: number, code: string): DeviceErrorCode {
  if (status === 401) return DeviceErrorCode.NotSignedIn;
  if (status === 0 || status >= 500) return DeviceErrorCode.NoConnection;
  if (code === 'projectResource.invalidPicture') return DeviceErrorCode.InvalidInput;
  if (status === 413 || code === 'projectResource.invalidSize') return DeviceErrorCode.TooLarge;
  return DeviceErrorCode.Internal;
}

const pause = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));
