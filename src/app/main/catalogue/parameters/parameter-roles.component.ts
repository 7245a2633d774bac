import { Component, effect, inject, input, linkedSignal, untracked } from "@angular/core";
import { form, FormRoot } from "@angular/forms/signals";
import { MatCheckbox } from "@angular/material/checkbox";

import { BaseComponent } from "~/components/base.component";
import { isEdited } from "~/components/fields/form-widget/is-edited";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import type { Role } from "~/models/auth/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { rebased } from "~/models/rebased";
import { ParameterService } from "~/providers/entities/parameter.service";
import { RoleService } from "~/providers/entities/role.service";
import { InformationService } from "~/providers/platform/information.service";
import { Reading } from "~/providers/rest/reading";
import { reasonOf } from "~/providers/rest/reason";
import { patiently, written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";

/** All roles, and the ids of those that the parameter is restricted to. */
interface Restriction {
  roles: readonly Role[];
  marked: readonly number[];
}

/** The roles that alone may see a parameter. Without a marked one everybody may. */
@Component({
  selector: "parameter-roles",
  imports: [
    FailureComponent,
    FormRoot,
    MatCheckbox,
    NothingFoundComponent,
    SubmitButtonComponent,
    WaitingDialComponent,
  ],
  template: `
    @if (stored.failure(); as failure) {
      <zep-failure [error]="failure" (retry)="read()" />
    } @else if (stored.value(); as stored) {
      <form [formRoot]="form">
        <h3 id="parameter-roles">{{ texts.get("LCOD_LBL_ROLES") }}</h3>
        @if (parameterId() === undefined) {
          <p>{{ texts.own("rolesAfterAdding") }}</p>
        }
        <div class="roles" role="group" aria-labelledby="parameter-roles">
          @for (role of stored.roles; track role.Id) {
            <mat-checkbox
              [checked]="form.marked().value().includes(role.Id)"
              [disabled]="!mayChange() || form().submitting()"
              (change)="selectionChange(role.Id, $event.checked)"
            >
              {{ texts.name(role.RoleTranslation) }}
            </mat-checkbox>
          } @empty {
            <zep-nothing-found />
          }
        </div>
        @if (mayChange()) {
          <div class="buttons zep-phone-foot">
            <zep-submit-button [form]="form">{{ texts.get("LCOD_LBL_SAVE") }}</zep-submit-button>
          </div>
        }
      </form>
    } @else {
      <zep-waiting-dial />
    }
  `,
  styleUrl: "./parameter-roles.component.scss",
})
export class ParameterRolesComponent extends BaseComponent {
  /** None while the parameter is new: there is nothing yet that could be restricted. */
  readonly parameterId = input<number>();

  protected readonly texts = inject(Texts);
  readonly #roles = inject(RoleService);
  readonly #parameters = inject(ParameterService);
  readonly #notices = inject(InformationService);

  /** Both come together: the roles without their marks, once saved, would lift every restriction. */
  protected readonly stored = new Reading<Restriction>();
  protected readonly form = form(
    linkedSignal(() => ({ marked: this.stored.value()?.marked ?? [] })),
    { submission: { action: () => this.updateRoles() } },
  );

  constructor() {
    super();
    inject(OpenForms).add(() => isEdited(this.form()));
    effect(() => {
      const id = this.parameterId();
      void untracked(() => this.read(id));
    });
  }

  protected mayChange(): boolean {
    return this.parameterId() !== undefined && this.zepIsAuthorized(this.abilities.parameterEdit);
  }

  protected selectionChange(roleId: number, isMarked: boolean): void {
    const marked = this.form.marked();
    marked.value.update((ids) => (isMarked ? [...ids, roleId] : ids.filter((id) => id !== roleId)));
    marked.markAsDirty();
  }

  async read(id = this.parameterId()): Promise<void> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setSkip(0)
      .setExpand(`Status,${this.#roles.expandNames("RoleTranslation")}`);
    await this.stored.start(async () => {
      const [roles, marked] = await Promise.all([
        this.#roles.setQueryBuilder(query).fetch(),
        id === undefined ? [] : this.#markedOf(id),
      ]);
      return { roles: roles.dataList, marked };
    });
  }

  /** Marks that others have set or taken away since stay so. */
  async updateRoles(): Promise<void> {
    const [id, stored] = [this.parameterId()!, this.stored.value()!];
    let marked: readonly number[];
    try {
      marked = rebased(stored.marked, this.form.marked().value(), await this.#markedOf(id));
    } catch (error) {
      return this.#notices.showSnackBar("error", reasonOf(error, this.texts));
    }
    const rows = marked.map((RoleId) => ({ ParameterId: String(id), RoleId, Parameter: null }));
    const write = this.#parameters.addParameterPermission(rows, id);
    await patiently(written(write, () => this.stored.set({ ...stored, marked })));
  }

  async #markedOf(id: number): Promise<number[]> {
    const { data } = await this.#parameters.withRelated().getEntity(id);
    return (data?.ParameterPermission ?? []).map(({ RoleId }) => RoleId);
  }
}
