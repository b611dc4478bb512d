import { Component, DestroyRef, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { Switch } from '@/ui/controls/choices/switch';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import { AboveKeyboard } from '@/ui/directives/above-keyboard';
import { MatchMediaService } from '@/ui/display/match-media';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import type { DefaultTextSettings } from '../default-text-settings';
import type { LookChange } from '../editor/restyle';
import { EditedText, isLightColor } from './edited-text';
import { RichTextEditor, type TextBox } from './rich-text-editor';
import { RichTextSettings, type TextRange } from './rich-text-settings';

export interface RichTextDialogInput {
  /** As HTML. */
  readonly content: string;
  readonly box: TextBox;
  readonly range: TextRange;
  /** For what the text leaves open. */
  readonly settings: DefaultTextSettings;
  /** Told after each change what confirming would answer. */
  readonly written?: (content: string) => void;
}

export interface RichTextDialogResult {
  readonly content: string;
  /** New texts are to look so. */
  readonly newDefaultSettings?: DefaultTextSettings;
}

const EVENTS: Readonly<Record<keyof DefaultTextSettings, AnalyticsEvent>> = {
  fontFamily: AnalyticsEvent.FONT_FAMILY,
  fontSize: AnalyticsEvent.FONT_SIZE,
  textColor: AnalyticsEvent.FONT_COLOR,
  textAlign: AnalyticsEvent.TEXT_ALIGN,
  bold: AnalyticsEvent.FONT_BOLD,
  italic: AnalyticsEvent.FONT_ITALIC,
  underline: AnalyticsEvent.FONT_UNDERLINE,
};
const SOURCE = { source: AnalyticsEventSource.RICH_EDITOR };

/** Lets the customer write a text. On phones and tablets it stands on the keyboard. */
@Component({
  selector: 'lv-rich-text-editor-dialog',
  imports: [
    AboveKeyboard,
    Checkbox2,
    DialogShell,
    RichTextEditor,
    RichTextSettings,
    Switch,
    TranslatePipe,
  ],
  templateUrl: './rich-text-editor-dialog.html',
  styleUrl: './rich-text-editor-dialog.css',
})
@NamedLogger('RichTextEditorDialog')
export class RichTextEditorDialog extends PortalOverlay<
  RichTextDialogInput,
  RichTextDialogResult | undefined
> {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isTouch = inject(MatchMediaService).matchMedia(
    '(pointer: coarse), (width < 800px)',
  ).matches;
  protected readonly isDark = signal(false);
  protected readonly applyDefaults = signal(false);
  protected text!: EditedText;

  override onOverlayInit(
    input: RichTextDialogInput,
    close: (result: RichTextDialogResult | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    const { content, settings, range, written } = input;
    const { isTouch } = this;
    this.text = new EditedText(content, { settings, fonts: range.fonts, isTouch });
    this.isDark.set(isLightColor(this.text.look.textColor));
    this.text.editor.on('update', () => written?.(this.text.content));
    this.destroyRef.onDestroy(() => this.text.editor.destroy());
  }

  /** On a phone it is what closes the keyboard, too. */
  override onDeviceBack(): void {
    if (this.isTouch && this.text.hasWork) this.confirm();
    else this.leave();
  }

  protected leave(): void {
    const discard = () => this.close(undefined);
    if (!this.text.hasWork) return discard();
    void this.leaveSelectionAction.leave({ apply: () => this.confirm(), discard });
  }

  protected restyle(change: LookChange): void {
    for (const [style, event] of Object.entries(EVENTS)) {
      if (style in change) this.analyticsService.trackAndLogEvent(this, event, SOURCE);
    }
    this.text.restyle(change);
  }

  protected confirm(): void {
    const { content, look } = this.text;
    if (!this.applyDefaults()) return this.close({ content });
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.DEFAULT_TEXT_SETTINGS, SOURCE);
    this.close({ content, newDefaultSettings: look });
  }

  protected leaveBeside({ target, currentTarget }: Event): void {
    if (this.isTouch && target === currentTarget) this.confirm();
  }
}
