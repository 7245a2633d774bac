import type { EventList } from "~/models/event/records";

/** A notification as the list shows it. */
export interface NotificationRow extends EventList {
  /** What it says, made from its event's data. */
  Message: string;
  /** The row above is of the same day. */
  isSameDay: boolean;
}

export interface Way {
  readonly field: "SMSIsSent" | "PushNotifyIsSent" | "EmailIsSent";
  readonly label: string;
  readonly icon: string;
}

/** How notifications reach people. */
export const ways = {
  sms: { field: "SMSIsSent", label: "LCOD_LBL_SMS", icon: "sms" },
  push: { field: "PushNotifyIsSent", label: "LCOD_LBL_NOTIFICATION", icon: "notifications" },
  email: { field: "EmailIsSent", label: "LCOD_LBL_EMAIL", icon: "mail" },
} as const satisfies Record<string, Way>;
