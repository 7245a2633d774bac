/** What becomes of the wish for a mail that leads to a new password. */
export enum ForgotPasswordStatus {
  NotFound = 0,
  Sent = 1,
  Unauthorized = 2,
  MailError = 3,
  SystemError = 4,
}
