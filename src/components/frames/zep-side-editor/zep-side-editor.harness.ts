import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";

/** The editor beside a list: its fields and buttons. */
export class ZepSideEditorHarness extends ZepDetailPageHarness {
  static override readonly hostSelector = "zep-side-editor";
}
