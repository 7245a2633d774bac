/*
 * Adds a role with the rights read from a chosen file. Choosing a file empties the rights, and
 * reading it fills them again and suggests a name. The rules hold the form back until there are a
 * name and at least one right. Sending creates the role and then opens its page, if the dialog is
 * still there.
 */
import { Component, inject, signal } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MatDialogRef, MatDialogState } from "@angular/material/dialog";
import { Router } from "@angular/router";

import { type TextFile, TextFileComponent } from "~/components/fields/text-file.component";
import { notEmpty } from "~/components/fields/zep-chips-autocomplete/not-empty";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { NoteComponent } from "~/components/notices/note.component";
import { RoleService } from "~/providers/entities/role.service";
import { Texts } from "~/providers/texts/texts";
import { rightsIn } from "./permission-file";

/** Makes a role from the file of another one. */
@Component({
  selector: "app-import-ability-dialog",
  imports: [FormField, NoteComponent, TextFileComponent, ZepFormDialogComponent, ZepTextFieldComponent],
  template: `
    <zep-form-dialog title="LCOD_LBL_IMPORT_JSON" action="LCOD_LBL_SAVE" [form]="abilityForm">
      <zep-text-field label="LCOD_LBL_ROLE_NAME" [formField]="abilityForm.roleName" />
      <zep-text-file
        label="LCOD_LBL_SELECT_JSON"
        accept=".json"
        (chosen)="abilityForm.rights().value.set([])"
        (read)="onFileSelected($event)"
      />
      @if (hasNoRights()) {
        <zep-note icon="info" role="status">{{ texts.own("noRightsInFile") }}</zep-note>
      }
    </zep-form-dialog>
  `,
})
export class ImportAbilityDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #roles = inject(RoleService);
  readonly #router = inject(Router);
  /**
   * Taken once, when the dialog is created, so a second try at saving sends the same time as the
   * first.
   */
  readonly #opened = new Date();
  readonly #dialog = inject(MatDialogRef);
  /** The last file can't make a role. */
  protected readonly hasNoRights = signal(false);

  protected readonly abilityForm = dialogForm({
    draft: { roleName: "", rights: [] as readonly number[] },
    // An empty list of rights blocks the form, which covers a file still being read as well as one
    // without rights.
    rules: (path) => {
      notBlank(path.roleName);
      notEmpty(path.rights);
    },
    send: async ({ roleName, rights }) => {
      // Rights 3 and 41 go out as two entries, { AbilityId: 3 } and { AbilityId: 41 }. The answer
      // has to be awaited for the Id that the route needs, and if adding fails, nothing is opened.
      const { Id } = await this.#roles.addRole({
        RoleToAbility: rights.map((AbilityId) => ({ AbilityId })),
        // Everybody finds that, whatever language he has.
        RoleTranslation: [{ Value: roleName, LanguageCode: this.texts.defaultLanguage }],
        DateTime: this.#opened,
        StatusId: 1,
      });
      // Whoever has given up waiting, or gone on to another page, stays where he is.
      if (this.#dialog.getState() === MatDialogState.OPEN) await this.#router.navigate(["/roles", Id]);
    },
  });

  protected onFileSelected(file: TextFile | undefined): void {
    // The rights were already emptied when the file was chosen, so without a file there is nothing
    // to send.
    if (!file) return;
    const rights = rightsIn(file.text);
    // True both for undefined, from a text that can't be parsed, and for an empty list, from JSON
    // of another shape.
    this.hasNoRights.set(!rights?.length);
    this.abilityForm.rights().value.set(rights ?? []);
    // Replaces whatever name was typed: "clerk.json" suggests "clerk". A text that can't be parsed
    // leaves the name alone, but an empty list of rights doesn't.
    if (rights) this.abilityForm.roleName().value.set(file.name.replace(/\.json$/, ""));
  }
}
