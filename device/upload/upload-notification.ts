/** The names by which the application gives the texts. */
export type UploadNotification = 'UPLOAD_FINISHED' | 'UPLOAD_ERROR' | 'UPLOAD_AUTHENTICATION_ERROR';

/** Calls back a customer who does something else meanwhile, if they want to be called. */
export function showUploadNotification(
  texts: Readonly<Record<string, string>>,
  name: UploadNotification,
): void {
  const title = texts[`${name}_TITLE`];
  const isAllowed = 'Notification' in globalThis && Notification.permission === 'granted';
  if (!title || !isAllowed || !document.hidden) return;
  void navigator.serviceWorker.ready.then((worker) =>
    worker.showNotification(title, { body: texts[`${name}_BODY`] ?? '', tag: 'upload' }),
  );
}
