import type { UserDto } from '../rest/models';

/** How customers sign in on this platform. */
export abstract class AuthService {
  /** Answers nobody when the customer gave up, and fails when the sign-in did. */
  abstract login(): Promise<UserDto | undefined>;
  abstract logout(showOfflineDialog?: boolean): Promise<void>;
  abstract getCurrentUser(): Promise<UserDto | undefined>;
}
