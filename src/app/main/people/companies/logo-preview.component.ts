/*
 * Shows a picture once its address has stopped changing. Each change of the address starts a
 * timer, and the timer's end passes the trimmed address on to the image. The image's own events
 * then decide between the picture and a note that it failed.
 */
import { Component, effect, inject, input, linkedSignal, signal } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";

/** Nobody needs to see what half an address leads to. */
const PAUSE = 400;

/** The picture at an address, as mails show it. */
@Component({
  selector: "logo-preview",
  imports: [MatIcon],
  template: `
    @if (imageUrl(); as url) {
      @if (state() === "failed") {
        <span role="status"><mat-icon svgIcon="broken_image" />{{ texts.own("logoFailed") }}</span>
      } @else {
        <img
          alt=""
          [class.loaded]="state() === 'loaded'"
          [src]="url"
          (load)="state.set('loaded')"
          (error)="state.set('failed')"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      height: 40px;
    }

    img {
      max-width: 320px;
      height: 40px;
      object-fit: contain;
      object-position: left;
      visibility: hidden;
    }

    .loaded {
      visibility: visible;
    }

    span {
      display: flex;
      align-items: center;
      gap: 8px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class LogoPreviewComponent {
  readonly address = input.required<string>();

  protected readonly texts = inject(Texts);
  protected readonly imageUrl = signal("");
  /**
   * Falls back to "loading" with every new address, so a failed picture doesn't keep the next one
   * from being tried.
   */
  protected readonly state = linkedSignal<string, "loading" | "loaded" | "failed">({
    source: this.imageUrl,
    computation: () => "loading",
  });

  constructor() {
    // The address that is there at the start has no typing to wait for, so it gets no pause.
    let isFirst = true;
    effect((onEnd) => {
      const address = this.address().trim();
      const timer = setTimeout(() => this.imageUrl.set(address), isFirst ? 0 : PAUSE);
      isFirst = false;
      // Runs before the next change is handled and when the component goes, so a half-typed
      // address is dropped before it is requested.
      onEnd(() => clearTimeout(timer));
    });
  }
}
