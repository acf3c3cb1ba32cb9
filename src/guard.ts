/**
 * Runs before everything else on the page, alone: whatever part of the game fails to load, its player learns why there is
 * none. Ad blockers are the usual reason.
 */
function glwBroken(missing: string): void {
  if (document.getElementById("broken")) return;
  const banner = document.createElement("div");
  banner.id = "broken";
  banner.textContent = `Parte del juego no ha cargado (${missing}). Si usas un bloqueador de anuncios, desactívalo en esta web y recarga con Ctrl+F5.`;
  banner.style.cssText = `position:fixed;top:12px;left:50%;transform:translateX(-50%);z-index:9999;max-width:90%;padding:10px 16px;
    background:#b3261e;color:#fff;font:bold 14px system-ui,sans-serif;border-radius:8px;box-shadow:0 4px 18px #0009`;
  document.body.append(banner);
}

// A file that does not arrive tells so on its way down alone.
window.addEventListener(
  "error",
  (event) => {
    const isScript = event.target instanceof HTMLScriptElement;
    if (!window.__GLWE?.game && (event.message || isScript)) glwBroken(event.message || "red");
  },
  true,
);
