import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";

/** A detail page without tabs: its fields and buttons. */
export class ZepRecordPageHarness extends ZepDetailPageHarness {
  static override readonly hostSelector = "zep-record-page";
}
