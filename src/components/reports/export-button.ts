import type { FabButton } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import type { Texts } from "~/providers/texts/texts";

/** Has the back end make a workbook of a saved report, of what is stored. The button says so where more shows. */
export function exportButton(texts: Texts, isStored: boolean, onClick: () => void): FabButton {
  const name = texts.get("LCOD_LBL_EXPORT_AS_EXCEL");
  return { svgIcon: "excel", tooltip: isStored ? name : texts.own("savedOnly", { name }), onClick };
}
