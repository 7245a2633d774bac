import { effect, inject, PendingTasks, type Signal, signal } from "@angular/core";

/**
 * Follows a condition one turn of the browser later. A form with many fields shows its first part at once and the others
 * by this, so that it never holds the page up for long. Called where a component injects.
 */
export function nextTurn(condition: () => boolean): Signal<boolean> {
  const tasks = inject(PendingTasks);
  const hasCome = signal(false);
  effect((onEnd) => {
    if (!condition()) return hasCome.set(false);
    const end = tasks.add();
    const timer = setTimeout(() => {
      hasCome.set(true);
      end();
    });
    onEnd(() => {
      clearTimeout(timer);
      end();
    });
  });
  return hasCome;
}
