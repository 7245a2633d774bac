/*
 * Shows the ten newest users or the ten newest operators in one home card, with two tabs in place
 * of the plain title. The signal `open` holds the key of the chosen tab, and link, source, labels
 * and rows all follow from it. Both lists are read when the component is created, so changing the
 * tab only swaps which resource is shown.
 */
import { Component, computed, inject, resource, signal } from "@angular/core";

import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Status } from "~/models/system/records";
import { UserOperatorService } from "~/providers/entities/user-operator.service";
import { UserService } from "~/providers/entities/user.service";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import { HomeCardComponent } from "./home-card.component";
import { HomeTableComponent } from "./home-table.component";

/**
 * Both lists share order and size and differ only in what is expanded; a record's related data has
 * to be named here before `rows` can use it.
 */
const newest = (expand: string) => new QueryBuilder().setExpand(expand).setOrder("Id desc").setSkip(0).setTop(10);

/** The newest users and operators, of whom one kind shows. */
@Component({
  selector: "app-dashboard-user-operator",
  imports: [HomeCardComponent, HomeTableComponent],
  template: `
    <home-card icon="person" [title]="title" [link]="link()" [source]="source()">
      <div title role="tablist" [attr.aria-label]="title">
        @for (tab of tabs; track tab) {
          <button
            type="button"
            role="tab"
            [attr.aria-selected]="tab === open()"
            [tabindex]="tab === open() ? 0 : -1"
            (click)="open.set(tab)"
            (keydown.arrowleft)="change($event)"
            (keydown.arrowright)="change($event)"
          >
            {{ texts.get(tab) }}
          </button>
        }
      </div>
      <home-table
        role="tabpanel"
        [attr.aria-label]="texts.get(open())"
        [names]="2"
        [labels]="labels()"
        [rows]="rows()"
      />
    </home-card>
  `,
  styles: `
    :host {
      display: grid;
    }

    [role="tablist"] {
      display: flex;
      gap: 24px;
      height: 100%;
    }

    button {
      padding: 0;
      border: 0;
      background: none;
      color: var(--mat-sys-on-surface-variant);
      font: 500 15px/20px var(--mat-sys-title-large-font);
      white-space: nowrap;
      cursor: pointer;

      &[aria-selected="true"] {
        box-shadow: inset 0 -2px var(--mat-sys-primary);
        color: var(--mat-sys-on-surface);
        font-weight: 600;
      }
    }
  `,
})
export class DashboardUserOperatorComponent {
  protected readonly texts = inject(Texts);
  readonly #users = inject(UserService);
  readonly #operators = inject(UserOperatorService);

  /**
   * These text keys serve as the tabs' identity too: `open` holds one of them, and `#isOfUsers`
   * compares with the first.
   */
  protected readonly tabs = ["LCOD_LBL_USERS", "LCOD_LBL_USER_OPERATORS"] as const;
  /**
   * Built once on creation from `tabs`, which therefore has to be declared above it, as does
   * `texts`.
   */
  protected readonly title = this.tabs.map((tab) => this.texts.get(tab)).join(" / ");
  protected readonly open = signal<(typeof this.tabs)[number]>("LCOD_LBL_USERS");
  readonly #isOfUsers = computed(() => this.open() === "LCOD_LBL_USERS");
  protected readonly link = computed(() => ({
    to: this.#isOfUsers() ? "/users" : "/user-operator",
    text: "LCOD_LBL_USER_DETAIL_VIEW",
    ability: Abilities.userOperatorView,
  }));

  protected readonly operators = resource({
    loader: () => this.#operators.find(newest("Status, Unit")),
  });
  protected readonly users = resource({
    loader: () => this.#users.find(newest("Status")),
  });
  /**
   * The card follows the resource of the open tab, so a failure in one list leaves the other
   * usable, and a retry reloads only the one shown.
   */
  protected readonly source = computed(() => (this.#isOfUsers() ? this.users : this.operators));
  /**
   * Four headings for either kind, in the order in which `rows` fills its cells. The first two are
   * the names that the template joins through `[names]="2"`.
   */
  protected readonly labels = computed(() =>
    this.#isOfUsers()
      ? ["LCOD_LBL_USER_NAME", "LCOD_LBL_SURNAME", "LCOD_LBL_STATUS", "LCOD_LBL_PHONE"]
      : ["LCOD_LBL_USER_OPERATOR_NAME", "LCOD_LBL_USER_OPERATOR_SURNAME", "LCOD_LBL_STATUS", "LCOD_LBL_UNIT"],
  );
  /**
   * The two records spell the surname differently, `SurName` and `Surname`, hence the separate
   * mappings. `||` also replaces an empty text with "-", which the home table leaves out of its
   * line of joined details.
   */
  protected readonly rows = computed(() => {
    if (this.#isOfUsers()) {
      const users = readValue(this.users) ?? [];
      return users.map((user) => [user.Name, user.SurName, this.#state(user), user.Phone || "-"]);
    }
    const operators = readValue(this.operators) ?? [];
    return operators.map((person) => [person.Name, person.Surname, this.#state(person), person.Unit?.ShortName || "-"]);
  });

  /** The arrow leads to the other tab. */
  protected change(event: Event): void {
    // The target is the button itself, as it holds nothing but text.
    const button = event.target as HTMLElement;
    // With two tabs both arrows can share this: the first has a next sibling, and the last has
    // none and falls back to the previous one. A third tab would need the direction of the key.
    const other = (button.nextElementSibling ?? button.previousElementSibling) as HTMLElement;
    // The click runs the button's own handler, which sets `open`; the focus then follows, so the
    // keyboard stays on the selected tab.
    other.click();
    other.focus();
  }

  /**
   * Takes just the part that users and operators have in common. Without a status it asks for the
   * text of an empty key.
   */
  #state({ Status }: { Status?: Status | null }): string {
    return this.texts.get(Status?.Name ?? "");
  }
}
