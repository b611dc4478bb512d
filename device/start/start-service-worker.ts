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
  await takeControl();
  if (serviceWorker.controller) return;
  await Promise.race([control, failLate()]);
}

/**
 * Changes nothing where the service worker stands behind the page. Once Safari has restarted its
 * storage it no longer does, although the page still names it as its controller.
 */
export async function takeControl(): Promise<void> {
  const { active } = await navigator.serviceWorker.ready;
  active?.postMessage('take-control');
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
