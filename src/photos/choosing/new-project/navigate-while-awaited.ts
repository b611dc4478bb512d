import type { Router } from '@angular/router';
import type { RouteName } from '@/core/routes';

/** The code of a screen may be long on its way, and by then nobody may wait for it any more. */
export async function navigateWhileAwaited(
  router: Router,
  route: readonly RouteName[],
  signal?: AbortSignal,
): Promise<void> {
  const hasOpened = router.navigate([...route]);
  const navigation = router.currentNavigation();
  signal?.addEventListener('abort', () => navigation?.abort());
  await hasOpened;
}
