import { computed, inject, signal, type Signal, type Type } from '@angular/core';
import { type InterpolationParameters, translate } from '@ngx-translate/core';
import type { AnalyticsEventSource } from '@/core/analytics-events';
import { ToastService } from '@/ui/toast/toast-service';
import type { UserAction } from '../actions/user-action';
import { UserActionRunner } from '../actions/user-action-runner';

/** Something that customers can choose. Menus are lists of commands and show them as they like. */
export interface Command {
  readonly icon: Type<unknown>;
  readonly name: Signal<string>;
  /** What there is to know beyond the name, such as why it cannot be done now. May be empty. */
  readonly hint: Signal<string>;
  /** Menus leave out what the project does not offer. */
  readonly isOffered: Signal<boolean>;
  readonly canRun: Signal<boolean>;
  /** For what is switched on and off. */
  readonly isOn?: Signal<boolean> | undefined;
  /** As `hotkeys` reads it. */
  readonly shortcut?: string | undefined;
  /** A double click on it is meant once, as it changes the price. */
  readonly isOnceInDoubleClick?: boolean | undefined;
  readonly run: (source: AnalyticsEventSource) => void;
  /** What it only is the name of. Menus open them beside or below it. */
  readonly submenu?: CommandGroups;
}

export type CommandGroups = readonly (readonly Command[])[];

/** What a menu shows of its groups. A submenu with a single command is no help to anybody. */
export function offeredGroups(groups: CommandGroups): readonly (readonly Command[])[] {
  return groups
    .map((group) => group.filter(({ isOffered }) => isOffered()).map(onlyOneOf))
    .filter((group) => group.length > 0);
}

function onlyOneOf(command: Command): Command {
  const [first, ...others] = offeredGroups(command.submenu ?? []).flat();
  return first && others.length === 0 ? first : command;
}

type Text = string | (() => string);

export interface CommandLook {
  readonly icon: Type<unknown>;
  /** The key of its name, and what that and the hint have to be told. */
  readonly text: Text;
  readonly textValues?: () => InterpolationParameters;
  readonly hint?: () => string;
  readonly isOffered?: Signal<boolean>;
  /** Where it depends on the arguments; otherwise it is up to the action, if there is one. */
  readonly canRun?: Signal<boolean>;
  readonly isOn?: Signal<boolean>;
  readonly shortcut?: string;
  readonly isOnceInDoubleClick?: boolean;
  /**
   * The key of what customers are told afterwards, where they don't see what has changed. An action
   * that has changed nothing answers false.
   */
  readonly done?: Text;
}

/** May be left out where an action takes none. They are asked for when the command is chosen. */
type GetArgs<Args> = undefined extends Args
  ? [getArgs?: (source: AnalyticsEventSource) => Args]
  : [getArgs: (source: AnalyticsEventSource) => Args];

/** To be called in an injection context. */
export function command<Args>(
  actionType: Type<UserAction<Args, unknown>>,
  look: CommandLook,
  ...[getArgs]: GetArgs<Args>
): Command {
  const runner = inject(UserActionRunner);
  const action = inject(actionType);
  const toastService = inject(ToastService);
  const done = () => (typeof look.done === 'function' ? look.done() : look.done);
  const canRun = look.canRun ?? action.canExecute;
  return plainCommand({ ...look, canRun }, async (source) => {
    const answer = await runner.run(action, { source }, getArgs?.(source) as Args);
    const message = answer === false ? undefined : done();
    if (message) toastService.translateAndDisplayMessage(message);
  });
}

/** For what is not a single action. To be called in an injection context. */
export function plainCommand(look: CommandLook, run: Command['run']): Command {
  const { icon, text, textValues, hint, isOn, shortcut, isOnceInDoubleClick } = look;
  return {
    icon,
    name: translated(text, textValues),
    hint: hint ? translated(hint, textValues) : signal(''),
    isOffered: look.isOffered ?? signal(true),
    canRun: look.canRun ?? signal(true),
    isOn,
    shortcut,
    isOnceInDoubleClick,
    run,
  };
}

/** Commands under a common name, there for as long as one of them is. */
export function submenu(
  look: Pick<CommandLook, 'icon' | 'text' | 'isOffered'>,
  groups: CommandGroups,
): Command {
  const commands = computed(() => offeredGroups(groups).flat());
  const isOffered = computed(() => (look.isOffered?.() ?? true) && commands().length > 0);
  const canRun = computed(() => commands().some((each) => each.canRun()));
  return { ...plainCommand({ ...look, isOffered, canRun }, () => {}), submenu: groups };
}

function translated(text: Text, values?: CommandLook['textValues']) {
  const key = typeof text === 'string' ? () => text : text;
  const translation = translate(key, values);
  return computed(() => (key() ? String(translation()) : ''));
}
