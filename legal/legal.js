// Inside the game the notice has neither head nor way back, and Escape closes it.
if (new URLSearchParams(location.search).has("embed")) {
  document.documentElement.className = "embed";
  addEventListener("keydown", ({ key }) => {
    if (key === "Escape") parent.postMessage({ gloomwell: "legal-close" }, "*");
  });
}
