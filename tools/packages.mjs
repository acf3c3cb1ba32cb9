/** Makes a fresh clone ready: packages, and a browser for the page tests. */
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { delimiter, join } from "node:path";
import { fileURLToPath } from "node:url";

const root = fileURLToPath(new URL("..", import.meta.url));

export function ensurePackages() {
  const installed = join(root, "node_modules/.package-lock.json");
  if (existsSync(installed)) {
    // A package's folder can be older than the list after somebody pulled a new one.
    const wanted = Object.keys(JSON.parse(readFileSync(join(root, "package-lock.json"), "utf8")).packages);
    const present = JSON.parse(readFileSync(installed, "utf8")).packages;
    const missing = wanted.filter((name) => name && !present[name] && existsSync(join(root, "package.json")));
    const optional = JSON.parse(readFileSync(join(root, "package-lock.json"), "utf8")).packages;
    if (missing.every((name) => optional[name].optional)) return;
  }
  const { status } = spawnSync("npm", ["ci", "--no-audit", "--no-fund"], { cwd: root, stdio: "inherit" });
  if (status !== 0) process.exit(status ?? 1);
}

const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome"];

export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? "").split(delimiter);
  folders.push("/Applications/Google Chrome.app/Contents/MacOS", "/Applications/Chromium.app/Contents/MacOS");
  for (const name of [...names, "Google Chrome", "Chromium"]) {
    for (const folder of folders) {
      const path = join(folder, name);
      if (existsSync(path)) return path;
    }
  }
  return null;
}

export function ensureBrowser() {
  if (findBrowser()) return;
  const mayInstall = process.getuid?.() === 0 && existsSync("/usr/bin/apt-get");
  if (mayInstall) {
    spawnSync("apt-get", ["update", "-qq"], { stdio: "inherit" });
    spawnSync("apt-get", ["install", "-y", "-qq", "--no-install-recommends", "chromium"], { stdio: "inherit" });
  }
  if (findBrowser()) return;
  console.error("The page tests need Chromium: install it, or name it in the environment as CHROMIUM.");
  process.exit(1);
}
