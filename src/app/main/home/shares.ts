/** Shares out parts by counts. Whoever has a count gets at least one part. */
export function sharesOf(counts: readonly number[], parts: number): number[] {
  const total = counts.reduce((sum, count) => sum + (count || 0), 0);
  if (!total) return counts.map(() => 0);
  const shares = counts.map((count) => (count ? Math.max(1, Math.round((count / total) * parts)) : 0));
  // What rounding has given or taken falls on the largest.
  const largest = shares.indexOf(Math.max(...shares));
  shares[largest] += parts - shares.reduce((sum, share) => sum + share, 0);
  return shares;
}
