/*
 * Opens a record while the code of its editor is held back by a promise that the test resolves by
 * hand. The list's button opens record 7, the waiting notice stands in for the editor, and closing
 * must work in that state too. A second click then opens a new place, which the loaded editor gets
 * through its injector.
 */
import { Component, inject } from "@angular/core";
import { TestBed } from "@angular/core/testing";

import { LateCode } from "~/providers/platform/late-code";
import { OpenedRecordComponent } from "./opened-record.component";
import { RecordPlace } from "./record-place";
import { SideRecord } from "./side-record";

@Component({ template: "Editor of {{ place.id }}" })
class EditorComponent {
  protected readonly place = inject(RecordPlace);
}

/**
 * Stays pending until the test resolves it, which gives time to close the record before any editor
 * exists.
 */
const code = Promise.withResolvers<typeof EditorComponent>();

@Component({
  imports: [OpenedRecordComponent],
  template: `
    <button type="button" (click)="opened.open(7)">Open</button>
    <zep-opened-record [opened]="opened" [at]="at" />
  `,
})
class ListComponent {
  readonly opened = new SideRecord(() => undefined);
  protected readonly at = new LateCode(() => code.promise);
}

describe("an open record whose editor is on its way", () => {
  it("can be left, which leads back to the button that opened it, and shows once the editor is there", async () => {
    const fixture = TestBed.createComponent(ListComponent);
    const list = fixture.nativeElement as HTMLElement;
    // Only an element within the document can take the focus.
    document.body.append(list);
    const button = list.querySelector("button")!;
    button.focus();
    button.click();
    await vi.waitFor(() => expect(list.querySelector("[role=status]")).toBeTruthy());
    // As in a browser, where the list is hidden.
    button.blur();
    // No editor has called `hold` yet, so there is no form to ask about.
    fixture.componentInstance.opened.close();
    await vi.waitFor(() => expect(document.activeElement).toBe(button));
    button.click();
    code.resolve(EditorComponent);
    await vi.waitFor(() => expect(list.textContent).toContain("Editor of 7"));
  });
});
