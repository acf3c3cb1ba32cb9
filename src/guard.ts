/**
 * Runs before everything else on the page, alone: whatever part of the game fails to load, its player learns why there is
 * none. Ad blockers are the usual reason.
 */
function glwBroken(missing = ""): void {
  if (document.getElementById("broken")) return;
  // No dictionary has come either: whoever reads no Spanish gets English.
  const text = /^es\b/i.test(navigator.language)
    ? `Parte del juego no ha cargado (${missing || "red"}). Si usas un bloqueador de anuncios, desactívalo en esta web y recarga con Ctrl+F5.`
    : `Part of the game has not loaded (${missing || "network"}). If you use an ad blocker, turn it off on this site and reload with Ctrl+F5.`;
  const banner = document.createElement("div");
  banner.id = "broken";
  banner.textContent = text;
  banner.style.cssText = `position:fixed;top:12px;left:50%;transform:translateX(-50%);z-index:9999;max-width:90%;padding:10px 16px;
    background:#b3261e;color:#fff;font:bold 14px system-ui,sans-serif;border-radius:8px;box-shadow:0 4px 18px #0009`;
  (document.body ?? document.documentElement).append(banner); // the head is read before there is a body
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
