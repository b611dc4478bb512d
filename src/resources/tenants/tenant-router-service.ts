/*
 * Guards child routes by answering either true or the address to go to instead. Without a base
 * path, navigation ends at the tenant selection. With one, it ends at the root until the
 * post-resource download is initialized, and then it passes unhindered.
 */
import { inject, Injectable } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivateChildFn,
  Router,
  type RouterStateSnapshot,
  type UrlTree,
} from '@angular/router';
import { basePath } from '@/core/base-path';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { RouteNames } from '@/core/routes';
import { PostResourceDownloadService } from '../post-resource-download';

/** Keeps the screens closed until a country is chosen and its resources are there. */
@Injectable({ providedIn: 'root' })
@NamedLogger('TenantRouterService')
class TenantRouterService {
  private readonly logger = inject(Logger);
  private readonly router = inject(Router);
  private readonly basePath = inject(basePath);
  private readonly postResourceDownloadService = inject(PostResourceDownloadService);

  redirect$(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): true | UrlTree {
    if (!this.basePath) {
      // The selection has to pass, or the redirect to it would be redirected again without end.
      const isSelection = url.includes(RouteNames.TenantSelection);
      return isSelection || this.router.createUrlTree([RouteNames.TenantSelection]);
    }
    // The root passes for the same reason, being the target of the redirect below.
    if (url === '/' || this.postResourceDownloadService.isInitialized()) return true;
    this.logger.info(this, 'Navigating to NativeResourceDownloadComponent!');
    return this.router.createUrlTree(['/']);
  }
}

export const requireStartedShop: CanActivateChildFn = (route, state) =>
  inject(TenantRouterService).redirect$(route, state);
