/**
 * Declares for TypeScript callers what packages.mjs does at run time.
 */
export function ensurePackages(): void;
export function findBrowser(): string | null;
export function ensureBrowser(): void;
