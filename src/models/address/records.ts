// Written by scripts/models.ts. Related records are there only when a query expands them.

export interface Address {
  display_name: string | null;
}
