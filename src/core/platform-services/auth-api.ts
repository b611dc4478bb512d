/** The backend session as the shop's login page names it. */
export interface SessionInfo {
  readonly name: string;
  readonly id: string;
}

/** Login and logout through the shop's pages in the in-app browser. */
export abstract class AuthApi {
  abstract nativeLogin(basePath: string, cookieConsent: boolean): Promise<SessionInfo>;
  abstract nativeLogout(logoutUrl: string, token?: string): Promise<void>;
}
