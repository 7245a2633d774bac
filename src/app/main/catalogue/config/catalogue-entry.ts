/**
 * An entry of one of the small lists from which parameter definitions and triggers are put together. Each list has some of
 * the fields that may be missing.
 */
export interface CatalogueEntry {
  Id: number;
  Name: string;
  StatusId: number;
  /** What an operation does, and how many values it takes. */
  Desc?: string | null;
  PropertyCount?: number | null;
  /** Some sources belong to the system. */
  isEditable?: boolean;
  /** Who uses the entry. */
  ParameterDefinition?: readonly unknown[];
  TriggerDefinitionOperation?: readonly unknown[];
}
