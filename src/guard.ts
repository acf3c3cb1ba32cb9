/**
 * Runs before everything else on the page, alone: whatever keeps the game from loading, its player learns why there is none.
 */
function glwTell(spanish: string, english: string): void {
  if (document.getElementById("broken")) return;
  const banner = document.createElement("div");
  banner.id = "broken";
  banner.textContent = /^es\b/i.test(navigator.language) ? spanish : english; // no dictionary has come either
  banner.style.cssText = `position:fixed;top:12px;left:50%;transform:translateX(-50%);z-index:9999;max-width:90%;padding:10px 16px;
    background:#b3261e;color:#fff;font:bold 14px system-ui,sans-serif;border-radius:8px;box-shadow:0 4px 18px #0009`;
  (document.body ?? document.documentElement).append(banner); // the head is read before there is a body
}

/** Ad blockers are the usual reason. */
function glwBroken(missing = ""): void {
  glwTell(
    `Parte del juego no ha cargado (${missing || "red"}). Si usas un bloqueador de anuncios, desactívalo en esta web y recarga con Ctrl+F5.`,
    `Part of the game has not loaded (${missing || "network"}). If you use an ad blocker, turn it off on this site and reload with Ctrl+F5.`,
  );
}

const GLW_LOOK_BEHIND = "(?<=a)b"; // written as an expression, it would take this whole script down

/** Asked of the browser, since an error proves nothing: some hosts send a page in place of a script that they lack. */
function glwIsTooOld(): boolean {
  try {
    new RegExp(GLW_LOOK_BEHIND);
    return !("toSpliced" in Array.prototype);
  } catch {
    return true;
  }
}

if (glwIsTooOld()) {
  glwTell(
    "Este navegador es demasiado antiguo para el juego. Hace falta Chrome o Edge 111, Firefox 115 o Safari 16.4, o una versión posterior.",
    "This browser is too old for the game. It takes Chrome or Edge 111, Firefox 115 or Safari 16.4, or a later version.",
  );
}

// A file that does not arrive tells so on its way down alone. The game asks again for creatures' movements by itself.
window.addEventListener(
  "error",
  (event) => {
    const isNeeded = event.target instanceof HTMLScriptElement && !event.target.src.includes("/anim/");
    if (!window.__GLWE?.game && (event.message || isNeeded)) glwBroken(event.message);
  },
  true,
);
