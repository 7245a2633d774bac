// Presses the symbols inside three buttons and gathers what is heard: a button's place, or -1 for
// a form that is sent.
describe("buttons that are off", () => {
  it("hear of a press only when they answer it", () => {
    document.body.innerHTML = `
      <form><button aria-disabled="true"><i></i></button></form>
      <button aria-disabled="true" data-answers="Somebody uses it"><i></i></button>
      <button><i></i></button>
    `;
    const heard: number[] = [];
    document.querySelector("form")!.addEventListener("submit", (sent) => (sent.preventDefault(), heard.push(-1)));
    document.querySelectorAll("button").forEach((button, place) => (button.onclick = () => heard.push(place)));
    for (const symbol of document.querySelectorAll("i")) symbol.click();
    // Button 0 is off and answers nothing, so neither its 0 nor the form's -1 appears.
    expect(heard).toEqual([1, 2]);
  });
});
