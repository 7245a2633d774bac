/*
 * Shows the definitions of one parameter as one section for each source, with an editor that
 * shares their grid cell. The sources are read on init, and each of them brings up a section that
 * loads its own rows. Through a view query this component watches the sections and derives from
 * them whether to show a common failure, the waiting dial or the empty notice. The add button and
 * the rows both open the editor through opened, whose callback reads the sources afresh.
 */
import {
  afterNextRender,
  Component,
  computed,
  DOCUMENT,
  type ElementRef,
  inject,
  Injector,
  input,
  type OnInit,
  viewChild,
  viewChildren,
} from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { BaseComponent } from "~/components/base.component";
import { OpenedRecordComponent } from "~/components/frames/opened-record.component";
import { SideRecord } from "~/components/frames/side-record";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { definitionEditor } from "~/components/parameters/definition-editor";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ParameterSource } from "~/models/system/records";
import { ParameterSourceService } from "~/providers/entities/parameter-source.service";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";
import { DefinitionSectionComponent } from "./definition-section.component";

/** All definitions of a parameter, by the source that they belong to. The editor takes their place. */
@Component({
  selector: "parameter-definition",
  imports: [
    DefinitionSectionComponent,
    FailureComponent,
    MatButton,
    MatIcon,
    NothingFoundComponent,
    OpenedRecordComponent,
    WaitingDialComponent,
  ],
  template: `
    <div class="sections" tabindex="-1" [hidden]="!!opened.place()" #list>
      @if (zepIsAuthorized(abilities.parameterEdit)) {
        <div class="tools">
          <button matButton="filled" type="button" (click)="opened.open('new')">
            <mat-icon svgIcon="add" />
            {{ texts.get("LCOD_LBL_ADD") }}
          </button>
        </div>
      }
      @if (failure(); as failure) {
        <zep-failure [error]="failure" (retry)="getParameterSources()" />
      }
      <div [hidden]="!!failure()">
        @for (source of sources.value(); track source) {
          <definition-section [parameterId]="parameterId()" [source]="source" (open)="opened.open($event)" />
        }
        @if (isWaiting()) {
          <zep-waiting-dial />
        } @else if (isEmpty()) {
          <zep-nothing-found />
        }
      </div>
    </div>
    <zep-opened-record [opened]="opened" [at]="editor" [inputs]="{ parameterId: parameterId() }" />
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }

    .sections,
    zep-opened-record {
      grid-area: 1 / 1;
    }

    zep-opened-record:empty {
      display: none;
    }

    .sections {
      overflow: auto;
      outline: none;
    }

    .tools {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      height: 52px;
      padding: 0 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    @include widths.phone {
      .tools {
        height: 65px;
      }
    }

    zep-failure,
    zep-nothing-found,
    zep-waiting-dial {
      height: 240px;
    }
  `,
})
export class ParameterDefinitionComponent extends BaseComponent implements OnInit {
  readonly parameterId = input.required<number>();

  protected readonly texts = inject(Texts);
  readonly #service = inject(ParameterSourceService);
  readonly #document = inject(DOCUMENT);
  readonly #injector = inject(Injector);
  protected readonly editor = definitionEditor;
  protected readonly sources = new Reading<readonly ParameterSource[]>();
  /**
   * The list is only hidden while opened.place() is set, not taken out of the page, so the
   * sections keep their rows and pages behind the editor.
   */
  protected readonly opened = new SideRecord(() => void this.#beginAnew());
  /**
   * The element stands outside any condition in the template, so it is there from the first render
   * on. Reading it earlier throws.
   */
  private readonly list = viewChild.required<ElementRef<HTMLElement>>("list");
  /**
   * Filled as the sections are rendered, so it lags behind the sources. The template hides the
   * sections on a failure instead of removing them: without them this list would be empty and the
   * failure derived from it would vanish.
   */
  private readonly sections = viewChildren(DefinitionSectionComponent);
  /** What keeps all of them from being read is told once. */
  protected readonly failure = computed(() => {
    // A failure of the sources goes first. Otherwise one is shown here only if each section has
    // failed: [e1, e2, undefined] gives undefined and the two sections show their own, while [e1,
    // e2, e3] gives e1. With no sections every is true, but failures[0] is undefined, so nothing
    // is shown.
    const failures = this.sections().map((section) => section.failure());
    return this.sources.failure() ?? (failures.every(Boolean) ? failures[0] : undefined);
  });
  /** Until there are rows, every source may still have some. */
  protected readonly isWaiting = computed(() => {
    const [sources, sections] = [this.sources.value(), this.sections()];
    // The lengths are compared because sections appear only in the render after their sources.
    // While the sources are undefined, 0 === undefined is false and the dial stays. An empty list
    // of sources counts as answered.
    const haveAllAnswered = sections.length === sources?.length && sections.every((section) => section.hasAnswered());
    return !haveAllAnswered && !sections.some((section) => section.dataSize() || section.failure());
  });
  /**
   * Also true without any sections, even before the sources have come. The template therefore asks
   * for it only when isWaiting is false.
   */
  protected readonly isEmpty = computed(() => this.sections().every(({ dataSize }) => dataSize() === 0));

  ngOnInit(): void {
    // The sources don't depend on the parameter, so a changed parameterId doesn't read them again;
    // it reaches the sections through their input.
    void this.getParameterSources();
  }

  /** The button that opened the editor goes with its section, but the user is still in the list. */
  async #beginAnew(): Promise<void> {
    await this.getParameterSources();
    // The focus falls back to the body when the focused element is removed. Only then is it moved,
    // so a user who has gone elsewhere in the meantime isn't pulled back. The list can take it
    // because of its tabindex of -1.
    const back = () => this.#document.activeElement === this.#document.body && this.list().nativeElement.focus();
    // The injector is passed along because after an await there is no injection context left, and
    // afterNextRender would throw.
    afterNextRender(back, { injector: this.#injector });
  }

  /** Every source begins anew, so the sections of all of them do, too. */
  async getParameterSources(): Promise<void> {
    // The template tracks the source objects themselves, so newly read ones replace the sections.
    // Tracking them by Id would keep the old sections with their old rows.
    const query = new QueryBuilder().setOrder("Id");
    await this.sources.start(() => this.#service.find(query));
  }
}
