/** Makes a fresh clone ready: packages, and a browser for the page tests. */
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { delimiter, join } from "node:path";
import { fileURLToPath } from "node:url";

const root = fileURLToPath(new URL("..", import.meta.url));

const packagesIn = (file) => JSON.parse(readFileSync(join(root, file), "utf8")).packages;

/** Whether everything on the list is there: somebody may have pulled a new list since. */
function isInstalled() {
  // npm keeps its own record of what it installed here, so no package folder has to be opened.
  const installed = "node_modules/.package-lock.json";
  if (!existsSync(join(root, installed))) return false;
  const present = packagesIn(installed);
  const { "": _own, ...wanted } = packagesIn("package-lock.json");
  // Optional packages may be absent, as npm skips those unfit for this platform. Any other must
  // match exactly: 1.2.0 wanted and 1.1.0 present gives false. Surplus packages go unnoticed.
  return Object.entries(wanted).every(
    ([name, { version, optional }]) => optional || present[name]?.version === version,
  );
}

export function ensurePackages() {
  if (isInstalled()) return;
  const words = ["ci", "--include=dev", "--no-audit", "--no-fund"]; // containers often ask for production's packages alone
  const { status } = spawnSync("npm", words, { cwd: root, stdio: "inherit" });
  // The status is null if npm could not start or a signal ended it; that exits with 1.
  if (status !== 0) process.exit(status ?? 1);
}

const BROWSERS = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome"];
const MAC_BROWSERS = ["Google Chrome", "Chromium"].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`);

export function findBrowser() {
  // Taken as it stands, without looking whether the file exists.
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? "").split(delimiter);
  // Names outrank folders: chromium in the last folder of PATH beats google-chrome in the first.
  const commands = BROWSERS.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...commands, ...MAC_BROWSERS].find((path) => existsSync(path)) ?? null;
}

export function ensureBrowser() {
  if (findBrowser()) return;
  // Windows has no getuid, so the comparison is false there and nothing is installed.
  const mayInstall = process.getuid?.() === 0 && existsSync("/usr/bin/apt-get");
  if (mayInstall) {
    spawnSync("apt-get", ["update", "-qq"], { stdio: "inherit" });
    spawnSync("apt-get", ["install", "-y", "-qq", "--no-install-recommends", "chromium"], { stdio: "inherit" });
  }
  // Neither apt-get status is read; this second search decides.
  if (findBrowser()) return;
  console.error("The page tests need Chromium: install it, or name it in the environment as CHROMIUM.");
  process.exit(1);
}
