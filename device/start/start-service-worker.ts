import { DeviceError, DeviceErrorCode } from '../errors';

const CONTROL_WITHIN = 10_000;

/** Answers when the service worker stands behind the page, so that the device's addresses work. */
export async function startServiceWorker(): Promise<void> {
  const { serviceWorker } = navigator;
  const control = new Promise((resolve) => {
    serviceWorker.addEventListener('controllerchange', resolve, { once: true });
  });
  await serviceWorker.register('/service-worker.js', { updateViaCache: 'none' });
  const { active } = await serviceWorker.ready;
  if (serviceWorker.controller) return;
  active?.postMessage('take-control');
  await Promise.race([control, failLate()]);
}

const failLate = (): Promise<never> =>
  new Promise((_, reject) => {
    const error = new DeviceError(DeviceErrorCode.Unavailable, 'The service worker stays away');
    setTimeout(reject, CONTROL_WITHIN, error);
  });
