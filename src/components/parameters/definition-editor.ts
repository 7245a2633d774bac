import { LateCode } from "~/providers/platform/late-code";

/** The editor of a parameter's definition, which is larger than all that the lists of them need. */
export const definitionEditor = new LateCode(
  async () => (await import("./parameter-definition-config.component")).ParameterDefinitionConfigComponent,
);
