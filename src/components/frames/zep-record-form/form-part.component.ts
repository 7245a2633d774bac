import { booleanAttribute, Component, inject, input } from "@angular/core";

import { Texts } from "~/providers/texts/texts";

/** Fields that belong together, in a form that has so many that their order alone doesn't tell. */
@Component({
  selector: "zep-form-part",
  host: { role: "group", "[class.stacked]": "isStacked()", "[attr.aria-label]": "texts.get(label())" },
  template: `
    <h3>{{ texts.get(label()) }}</h3>
    <div class="fields"><ng-content /></div>
  `,
  styles: `
    @use "theme/widths";

    @mixin stacked {
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;

      h3 {
        padding: 0;
      }
    }

    :host {
      display: grid;
      grid-template-columns: 128px minmax(0, 1fr);
      gap: 24px;
      margin: 0 -24px;
      padding: 24px;
    }

    // The edge of a form that is being edited goes on beside it.
    :host(:not(:first-child)) {
      --line: var(--mat-sys-outline-variant);

      background: linear-gradient(90deg, var(--edge, var(--line)) 2px, var(--line) 0) 0 0 / 100% 1px no-repeat;
    }

    // In one line with the values beside it.
    h3 {
      margin: 0;
      padding: 10px 0;
      font: var(--mat-sys-title-small);
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    .fields {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(320px, 100%), 320px));
      gap: 16px 24px;
    }

    :host(.stacked) {
      @include stacked;

      padding-block: 20px 4px;
    }

    /* Right below the dialog's title. */
    :host(.stacked:first-child) {
      padding-top: 0;
    }

    @media (width < 960px) {
      :host {
        @include stacked;
      }
    }

    @include widths.phone {
      :host(:not(.stacked)) {
        margin: 0 -16px;
        padding: 20px 16px;
      }

      .fields {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class FormPartComponent {
  /** Key of what the fields are about, or the text itself. */
  readonly label = input.required<string>();
  /** The head stands above the fields however wide the window is, as dialogs need it. */
  readonly isStacked = input(false, { transform: booleanAttribute });
  protected readonly texts = inject(Texts);
}
