/*
 * Edits which roles a parameter is restricted to, with a checkbox for each role. An effect reads
 * the roles and the marks whenever the parameter's id changes, and the result feeds an edited
 * form. The checkboxes show and change the marks of that form, not the stored ones. Saving first
 * catches up with what the back end holds, then writes the whole set of marks, which becomes the
 * stored value once the write has succeeded.
 */
import { Component, computed, effect, inject, input, untracked } from "@angular/core";
import { FormRoot } from "@angular/forms/signals";
import { MatCheckbox } from "@angular/material/checkbox";

import { BaseComponent } from "~/components/base.component";
import { EditedForm } from "~/components/fields/edited-form";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import type { Role } from "~/models/auth/records";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Parameter, ParameterPermission } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { RoleService } from "~/providers/entities/role.service";
import { InTurn } from "~/providers/rest/in-turn";
import { Reading } from "~/providers/rest/reading";
import { written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";

/**
 * Only the RoleId counts, so a stored permission and a box that was just ticked fit the same type.
 */
type Mark = Pick<ParameterPermission, "RoleId">;

/** All roles, and those that the parameter is restricted to. */
interface Restriction {
  roles: readonly Role[];
  marked: readonly Mark[];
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
              [checked]="isMarked(role.Id)"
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
  readonly #writes = inject(InTurn);

  /** Both come together: the roles without their marks, once saved, would lift every restriction. */
  protected readonly stored = new Reading<Restriction>();
  /**
   * Until the first answer is there the form starts from an empty list. Rows are identified by
   * RoleId, not by their place in the list.
   */
  readonly #edited = new EditedForm(
    computed(() => ({ marked: this.stored.value()?.marked ?? [] })),
    { lists: { marked: { about: "RoleId" } } },
    { options: { submission: { action: () => this.updateRoles() } } },
  );
  protected readonly form = this.#edited.tree;

  constructor() {
    super();
    inject(OpenForms).add(this.#edited);
    // Only parameterId is tracked. Without untracked, signals that read touches before its first
    // await would also set off the effect and start the reading again.
    effect(() => {
      const id = this.parameterId();
      void untracked(() => this.read(id));
    });
  }

  /**
   * False for a new parameter whatever the user's rights are, which disables the boxes and leaves
   * out the save button.
   */
  protected mayChange(): boolean {
    return this.parameterId() !== undefined && this.zepIsAuthorized(this.abilities.parameterEdit);
  }

  protected isMarked(roleId: number): boolean {
    return this.#edited.fields().marked.some(({ RoleId }) => RoleId === roleId);
  }

  /**
   * With roles 2 and 5 marked, ticking 7 gives 2, 5, 7 and clearing 5 then gives 2, 7. Each change
   * builds a new array, since a signal wouldn't notice one that was altered in place.
   */
  protected selectionChange(RoleId: number, isMarked: boolean): void {
    const { value } = this.form.marked();
    value.update((rows) => (isMarked ? [...rows, { RoleId }] : rows.filter((row) => row.RoleId !== RoleId)));
  }

  /**
   * The effect passes the id, while a retry from the template calls this without one and gets the
   * current id.
   */
  async read(id = this.parameterId()): Promise<void> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setSkip(0)
      .setExpand(`Status,${this.#roles.expandNames("RoleTranslation")}`);
    await this.stored.start(async () => {
      // If either request fails, both count as failed, so roles never show up without their marks.
      // For a new parameter Promise.all passes the undefined through, and marksOf turns it into an
      // empty list.
      const [roles, parameter] = await Promise.all([
        this.#roles.setQueryBuilder(query).fetch(),
        id === undefined ? undefined : this.#readParameter(id),
      ]);
      return { roles: roles.dataList, ...marksOf(parameter) };
    });
  }

  async updateRoles(): Promise<void> {
    // The id is there because the save button only shows when mayChange has found one. It is taken
    // once, so the whole write stays with this parameter even if the input changes meanwhile.
    const id = this.parameterId()!;
    const marked = await this.#edited.sending.run((goesOut) =>
      this.#writes.send(`Parameters/${id}/Roles`, () => this.#send(id, goesOut)),
    );
    // An answer that comes later must not take away what is marked by then.
    if (marked) this.stored.set({ ...this.stored.value()!, marked });
  }

  /** Marks that others have set or taken away since stay so. Gives what is stored then. */
  async #send(id: number, goesOut: () => void): Promise<readonly Mark[] | undefined> {
    // Must come before the marks are read, because catching up may change them. If it doesn't
    // succeed, nothing is sent and the undefined leaves the stored value as it is.
    if (!(await this.#edited.catchUp({ read: () => this.#readParameter(id), draft: marksOf }))) return undefined;
    const { marked } = this.#edited.fields();
    // Called in the same synchronous step in which the marks were taken, so no edit can slip in
    // between the two.
    goesOut();
    // The full set is sent, not the changes. For parameter 12 with role 5 marked, the one row has
    // ParameterId "12" and RoleId 5.
    const rows = marked.map(({ RoleId }) => ({ ParameterId: String(id), RoleId, Parameter: null }));
    // An empty list of marks is still truthy for the caller, so taking away the last mark is
    // stored as well. Only a failed write gives undefined.
    return (await written(this.#parameters.addParameterPermission(rows, id))) ? marked : undefined;
  }

  /**
   * Serves both the first reading and the catching up, so the two compare marks loaded in the same
   * way.
   */
  async #readParameter(id: number): Promise<Parameter | undefined> {
    return (await this.#parameters.withRelated().getEntity(id)).data;
  }
}

/**
 * Gives the marks under the same key as the form's value, so the result can be spread into a
 * Restriction and also serve as the draft for catching up. No parameter, or one without
 * permissions, gives an empty list.
 */
function marksOf(parameter?: Parameter): { marked: readonly Mark[] } {
  return { marked: parameter?.ParameterPermission ?? [] };
}
