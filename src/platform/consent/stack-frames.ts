import type { StackFrame } from '@sentry/angular';

const LOCAL_ORIGIN = /^(?:https?|capacitor):\/\/localhost(?::\d+)?/;
const FRAMEWORK_SCHEME = /^ng:\/\//;
const NATIVE_CODE = ['[native code]', 'native'];

/** Names the file of a frame alike on every device, whatever address the page was loaded from. */
export function toAppFrame(frame: StackFrame, pageOrigin: string): StackFrame {
  const { filename } = frame;
  if (!filename) return frame;
  if (NATIVE_CODE.includes(filename)) return { ...frame, in_app: false };
  return { ...frame, in_app: true, filename: toAppFileName(filename, pageOrigin) };
}

function toAppFileName(filename: string, pageOrigin: string): string {
  const ownFile = filename.startsWith(`${pageOrigin}/`) && filename.slice(pageOrigin.length);
  const path = ownFile || filename.replace(LOCAL_ORIGIN, '').replace(FRAMEWORK_SCHEME, '');
  if (/^https?:\/\//.test(path)) return path;
  return `app://${path.startsWith('/') ? '' : '/'}${path}`;
}
