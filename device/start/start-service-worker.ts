import { DeviceError, DeviceErrorCode, noConnection } from '../errors';

const CONTROL_WITHIN = 10_000;

/** Answers when the service worker stands behind the page, so that the device's addresses work. */
export async function startServiceWorker(): Promise<void> {
  const { serviceWorker } = navigator;
  const control = new Promise((resolve) => {
    serviceWorker.addEventListener('controllerchange', resolve, { once: true });
  });
  const registered = register();
  // On a silent line the look for a newer one takes minutes.
  if (serviceWorker.controller) return void registered.catch(() => undefined);
  await registered;
  const { active } = await serviceWorker.ready;
  if (serviceWorker.controller) return;
  active?.postMessage('take-control');
  await Promise.race([control, failLate()]);
}

async function register(): Promise<void> {
  try {
    await navigator.serviceWorker.register('/service-worker.js', { updateViaCache: 'none' });
  } catch (error) {
    throw error instanceof TypeError ? noConnection(error) : error;
  }
}

const failLate = (): Promise<never> =>
  new Promise((_, reject) => {
    const error = new DeviceError(DeviceErrorCode.Unavailable, 'The service worker stays away');
    setTimeout(reject, CONTROL_WITHIN, error);
  });
