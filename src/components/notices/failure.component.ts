import {
  afterNextRender,
  Component,
  computed,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  type OnDestroy,
  output,
} from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { goOnAt } from "~/providers/platform/go-on-at";
import { reasonOf } from "~/providers/rest/reason";
import { Texts } from "~/providers/texts/texts";
import { MessageComponent } from "./message.component";

/** Stands in the place of what could not be read: what happened, why, another try, and what else the page offers. */
@Component({
  selector: "zep-failure",
  imports: [MatButton, MatIcon, MessageComponent],
  host: { role: "alert" },
  template: `
    <zep-message icon="cloud_off" [title]="title() ?? texts.own('listFailed')">
      @if (reason(); as reason) {
        <span>{{ reason }}</span>
      }
      <div>
        <button matButton="outlined" type="button" (click)="isTried = true; retry.emit()">
          <mat-icon svgIcon="refresh" />
          {{ texts.own("tryAgain") }}
        </button>
        <ng-content />
      </div>
    </zep-message>
  `,
  styles: `
    :host {
      display: grid;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
      margin-top: 4px;
    }
  `,
})
export class FailureComponent implements OnDestroy {
  /** What could not be had, otherwise a list. */
  readonly title = input<string>();
  /** What went wrong, or a text that tells it. */
  readonly error = input<unknown>();
  readonly retry = output();
  protected readonly texts = inject(Texts);
  protected isTried = false;
  readonly #document = inject(DOCUMENT);
  readonly #place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #around: HTMLElement | null = null;

  protected readonly reason = computed(() => {
    const error = this.error();
    return error === undefined || typeof error === "string" ? error : reasonOf(error, this.texts);
  });

  constructor() {
    afterNextRender({ read: () => (this.#around = this.#place.parentElement) });
  }

  /** Whoever pressed the button, which goes, is in the place of what takes its place. */
  ngOnDestroy(): void {
    if (!this.isTried || this.#document.activeElement !== this.#document.body) return;
    goOnAt(this.#around);
  }
}
