import { DOCUMENT, effect, inject, Service, untracked } from "@angular/core";
import { NavigationCancel, NavigationCancellationCode, NavigationEnd, NavigationStart, Router } from "@angular/router";

interface Part {
  end: () => void;
  isInView: () => boolean;
  mayEnd: () => boolean;
  /** It may not, and its step is there again: the user can be asked. */
  stays?: () => void;
}

/**
 * Whatever covers a page or a part of it, such as a dialog, a menu or an editor in the place of its list, has a step of its
 * own in the browser's history: back ends the uppermost that is in view, and leaves the page once there is none.
 */
@Service()
export class PagePart {
  readonly #window = inject(DOCUMENT).defaultView!;
  /** Those that are open, the uppermost last. */
  readonly #parts: Part[] = [];
  /** Where the page stands: its path, and how many steps of parts lie between the window and the page alone. */
  #place = this.#read();
  /** What was open when a step led to another page. Until that has opened the one that shows may stay after all. */
  #left?: readonly Part[];
  #arrived?: () => void;
  #isReturning = false;

  constructor() {
    this.#window.addEventListener("popstate", () => this.#follow());
    const router = inject(Router);
    router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.#moveOn(!!router.lastSuccessfulNavigation()?.extras.replaceUrl);
      if (event instanceof NavigationStart && event.navigationTrigger === "imperative") this.#isReturning = false;
      if (event instanceof NavigationCancel && event.code === NavigationCancellationCode.GuardRejected)
        this.#isReturning = !!this.#left;
    });
  }

  /**
   * A part has opened, which `end` closes, as long as it may. Gives what is to be called when it has closed by itself: its
   * step stays then, and is passed over on the way back.
   */
  open(
    end: () => void,
    { isInView = () => true, mayEnd = () => true, stays }: Partial<Omit<Part, "end">> = {},
  ): () => void {
    const part = { end, isInView, mayEnd, stays };
    this.#parts.push(part);
    // At another page a step of this one would cut off those that lead back to it.
    if (!this.#left) this.#step();
    return () => this.#remove(part);
  }

  /** The same for what a signal tells to be open. Called where a component injects. */
  follow(isOpen: () => boolean, end: () => void, options?: Partial<Omit<Part, "end">>): void {
    effect((onEnd) => {
      if (isOpen()) onEnd(untracked(() => this.open(end, options)));
    });
  }

  /** A step back ends something, and the page stays. */
  isOpen(): boolean {
    return this.#parts.some(({ isInView }) => isInView());
  }

  /**
   * The user stays, so the router goes back to the page by as many steps as there are pages. It may need several tries, as
   * it knows nothing of the steps of parts.
   */
  isReturning(): boolean {
    return this.#isReturning;
  }

  /** Goes to the step of the page alone, so that another page can take its place. What covers it stays open. */
  async toPage(): Promise<void> {
    const { steps } = this.#read();
    if (!steps) return;
    const { promise, resolve } = Promise.withResolvers<void>();
    this.#arrived = resolve;
    this.#window.history.go(-steps);
    await promise;
  }

  /** The uppermost part has a step of its own. */
  #step(): void {
    const steps = this.#parts.length;
    if (this.#read().steps < steps)
      this.#window.history.pushState({ ...(this.#window.history.state as object), steps }, "");
    this.#place = this.#read();
  }

  /** A new address in the place of the old one, such as that of another tab, has forgotten its steps. */
  #moveOn(isReplaced: boolean): void {
    const { path, steps } = this.#place;
    // Another page has nothing of the last one. The router may be late, and end a step within that.
    const left = path === this.#read().path ? [] : [...(this.#left ?? [])];
    for (const part of left.reverse()) if (this.#parts.includes(part)) this.#end(part);
    this.#left = undefined;
    if (isReplaced && steps)
      this.#window.history.replaceState({ ...(this.#window.history.state as object), steps }, "");
    this.#place = this.#read();
  }

  #remove(part: Part): void {
    const place = this.#parts.indexOf(part);
    if (place >= 0) this.#parts.splice(place, 1);
  }

  #read() {
    const { history, location } = this.#window;
    return { path: location.pathname, steps: (history.state as { steps?: number } | null)?.steps ?? 0 };
  }

  #follow(): void {
    const [before, { path, steps }, arrived] = [this.#place, this.#read(), this.#arrived];
    if (arrived) {
      this.#arrived = undefined;
      this.#place = { path, steps };
      return afterRouter(arrived);
    }
    if (path !== before.path) return void (this.#left ??= [...this.#parts]);
    this.#place = { path, steps };
    if (this.#left) {
      // The page wasn't left after all.
      this.#left = undefined;
      this.#isReturning = false;
      return this.#step();
    }
    if (steps >= before.steps) return;
    const part = this.#parts.length > steps ? this.#parts.findLast(({ isInView }) => isInView()) : undefined;
    if (!part) afterRouter(() => this.#window.history.back());
    else if (part.mayEnd()) this.#end(part);
    else {
      const { stays } = part;
      if (stays) this.#window.addEventListener("popstate", () => afterRouter(stays), { once: true });
      this.#window.history.forward();
    }
  }

  #end(part: Part): void {
    this.#remove(part);
    part.end();
  }
}

/** The router hears of a step a moment later, and would take it for newer than what follows at once. */
function afterRouter(next: () => void): void {
  setTimeout(() => setTimeout(next));
}
