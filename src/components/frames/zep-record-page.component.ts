/*
 * Puts the form of one record in a scrolling area, under a header with the record's name, and adds
 * an edit button. The `page` object holds the record and its state: header, form and button all
 * read from it, and this frame keeps no state of its own. A new record has no header, as there is
 * no stored name to show.
 */
import { booleanAttribute, Component, computed, input } from "@angular/core";

import { ZepRecordFormComponent } from "~/components/frames/zep-record-form/zep-record-form.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import type { BaseDetailPageComponent } from "./base-detail-page.component";
import { EditButtonComponent } from "./edit-button.component";
import { guideFocus } from "./focus-guide";

/** The frame of detail pages that have nothing but the record's form, below its name as it is stored. */
@Component({
  selector: "zep-record-page",
  imports: [CutTextDirective, EditButtonComponent, ZepRecordFormComponent],
  template: `
    @if (!page().isNew) {
      <header>
        <h2 zepCutText>{{ name() }}</h2>
      </header>
    }
    <div class="scroll">
      <zep-record-form [page]="page()" [fills]="fills()"><ng-content /></zep-record-form>
    </div>
    <zep-edit-button class="edit" [page]="page()" />
  `,
  styles: `
    @use "theme/widths";

    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      height: 100%;
    }

    header {
      display: flex;
      flex: none;
      align-items: center;
      box-sizing: border-box;
      height: 56px;
      padding: 0 168px 0 24px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    h2 {
      margin: 0;
      font: 600 18px/24px var(--mat-sys-title-large-font);
    }

    .scroll {
      flex: 1;
      overflow: auto;
    }

    .edit {
      position: absolute;
      top: 12px;
      right: 16px;
    }

    @include widths.phone {
      header {
        padding: 0 16px;
      }

      .edit {
        position: static;
        padding: 8px 16px;
        border-top: 1px solid var(--mat-sys-outline-variant);
        background: var(--mat-sys-surface);
      }
    }
  `,
})
export class ZepRecordPageComponent<T extends { Id: number }> {
  readonly page = input.required<BaseDetailPageComponent<T>>();
  /** The buttons of the form stay in sight, whatever scrolls above them. */
  readonly fills = input(false, { transform: booleanAttribute });
  /**
   * Follows the record that was read, not the form's draft, so the heading doesn't change while
   * somebody types. It stays empty as long as there is no record, and also when the page's
   * `detail` has no `nameOf`.
   */
  protected readonly name = computed(() => {
    const record = this.page().record();
    return record && this.page().detail.nameOf?.(record);
  });

  constructor() {
    // The input itself is handed over, not its value: a required input isn't set yet in the
    // constructor, and reading it here would throw.
    guideFocus(this.page);
  }
}
