import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { Portal } from '@/ui/portal/portal';
import { UserLoginActions } from './user-login-actions';
import { UserLoginIfNeededActions } from './user-login-if-needed-actions';
import { UserLogoutActions } from './user-logout-actions';
import { UserStore } from './user-store';

const MARA = { userId: '7', firstName: 'Mara' };

async function start() {
  const login = vi.fn(async (): Promise<typeof MARA | undefined> => MARA);
  const reset = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: UserLoginActions, useValue: { login } },
      { provide: UserLogoutActions, useValue: { reset } },
    ],
  });
  await TestBed.createComponent(Portal).whenStable();
  const loginIfNeeded = () => TestBed.inject(UserLoginIfNeededActions).loginIfNeeded();
  return { login, reset, loginIfNeeded };
}

const button = (name: string) => page.getByRole('button', { name });

it.each(['COMMON.SIGN_IN', 'COMMON.CANCEL'])(
  'forgets who was signed in when the customer gives up by %s',
  async (answer) => {
    const { login, reset, loginIfNeeded } = await start();
    login.mockResolvedValue(undefined);
    const user = loginIfNeeded();
    await button(answer).click();
    expect(await user).toBeUndefined();
    expect(reset).toHaveBeenCalledOnce();
  },
);

it('does not ask a customer who is signed in', async () => {
  const { login, loginIfNeeded } = await start();
  TestBed.inject(UserStore).update({ user: MARA });
  expect(await loginIfNeeded()).toBe(MARA);
  expect(login).not.toHaveBeenCalled();
});
