import { LateCode } from "~/providers/platform/late-code";

/** The map with its drawers. It is fetched along with the pages that show it, and comes beside their positions. */
export const mapCode = new LateCode(() => import("~/components/vehicle/zep-map-frame/zep-map-frame.component"));
