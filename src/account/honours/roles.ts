/** The badges behind the names of those who look after the game, and who carries which. */
import { page } from "../../core/page";
import { addressOf, type Picture, painted } from "../../core/painting";
import { paintGrid } from "../../hud/icons/pixel-grid";
import { G } from "../../namespace";
import type { StaffRole } from "../profile";
import { ROLE_ART } from "./role-art";

type Ctx = CanvasRenderingContext2D;
type Role = StaffRole | null;

export interface RolesModule {
  /** A badge's side in pixels. */
  readonly W: number;
  readonly ORDER: readonly StaffRole[];
  readonly NAMES: Readonly<Record<StaffRole, string>>;
  /** Grows whenever roles became known: whoever keeps drawn names compares it. */
  ver: number;
  /** Empty for no role. */
  name(role: Role | undefined): string;
  /** From the upper left corner on; answers the width. */
  draw(ctx: Ctx, role: Role, x: number, y: number, scale?: number): number;
  /** Behind a name that ends at x, in the middle of y; answers the width. */
  after(ctx: Ctx, role: Role, x: number, y: number, scale?: number): number;
  /** The picture's address, and the whole element; both empty for no role. */
  img(role: Role, scale?: number): string;
  html(role: Role, scale?: number): string;
  /** The local player's own. */
  mine(): Role;
  /** Null also while it is not known yet; asked for in every frame. */
  of(trainerName: string | null | undefined): Role;
  set(trainerName: string, role: Role): void;
}

declare module "../../namespace" {
  interface Namespace {
    Roles: RolesModule;
  }
}

const SIDE = 11;
const ASK_AFTER = 250;
const MOST_AT_ONCE = 100;
const REST_AFTER_FAILURE = 30_000;
const NAMES: Record<StaffRole, string> = { admin: "Administrador", mod: "Moderador", tester: "Tester" };

const pictures = new Map<StaffRole, Picture>();
const addresses = new Map<string, string>();

function pictureOf(role: StaffRole): Picture {
  let picture = pictures.get(role);
  if (!picture) {
    const { rows, colours } = ROLE_ART[role];
    picture = paintGrid(rows, (letter) => colours[letter] ?? colours.b);
    pictures.set(role, picture);
  }
  return picture;
}

function enlarged(role: StaffRole, scale: number): Picture {
  const side = SIDE * scale;
  return painted(side, side, (ctx) => {
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(pictureOf(role), 0, 0, side, side);
  });
}

const isRole = (role: Role | undefined): role is StaffRole => role != null && Object.hasOwn(NAMES, role);

export function setupRoles(): void {
  /** By name in small letters. */
  const known = new Map<string, Role>();
  const asked = new Map<string, string>();
  let waiting = false;
  let restUntil = 0;

  function askSoon(): void {
    if (waiting) return;
    waiting = true;
    page.after(ASK_AFTER, () => void ask());
  }

  async function ask(): Promise<void> {
    const names = [...asked.values()].slice(0, MOST_AT_ONCE);
    try {
      const rows = await G.Account.rolesOf(names);
      for (const name of names) known.set(name.toLowerCase(), null);
      for (const { trainer_name, role } of rows) known.set(trainer_name.toLowerCase(), role || null);
      Roles.ver++;
      if (G.Friends?.isOpen) G.Friends.render();
      G.Coop.uiRender();
    } catch {
      restUntil = page.time() + REST_AFTER_FAILURE;
    }
    for (const name of names) asked.delete(name.toLowerCase()); // only now: every frame asks again for whom it shows
    waiting = false;
    if (asked.size) askSoon();
  }

  const Roles: RolesModule = {
    W: SIDE,
    ORDER: ["admin", "mod", "tester"],
    NAMES,
    ver: 0,
    name: (role) => (isRole(role) ? NAMES[role] : ""),

    draw(ctx, role, x, y, scale = 1) {
      if (!isRole(role) || !page.live) return 0;
      const side = SIDE * scale;
      const smooth = ctx.imageSmoothingEnabled;
      ctx.imageSmoothingEnabled = false;
      ctx.drawImage(pictureOf(role), Math.round(x), Math.round(y), side, side);
      ctx.imageSmoothingEnabled = smooth;
      return side;
    },

    after: (ctx, role, x, y, scale = 1) => (role ? Roles.draw(ctx, role, x, y - (SIDE * scale) / 2, scale) : 0),

    img(role, scale = 1) {
      if (!isRole(role) || !page.live) return "";
      const key = `${role}.${scale}`;
      const address = addresses.get(key) ?? addressOf(enlarged(role, scale));
      addresses.set(key, address);
      return address;
    },

    html(role, scale = 1) {
      const address = Roles.img(role, scale);
      const name = Roles.name(role);
      const side = SIDE * scale;
      const style = `vertical-align:middle;margin-left:${3 + 2 * scale}px;image-rendering:pixelated`;
      return (
        address &&
        `<img class="role-badge" src="${address}" alt="${name}" title="${name}" width="${side}" height="${side}" style="${style}">`
      );
    },

    mine() {
      const { Account, I18n } = G;
      if (!Account.user) return null;
      I18n.keep(Account.user.trainerName);
      if (Account.isAdmin()) return "admin";
      if (Account.isMod()) return "mod";
      return Account.isTester() ? "tester" : null;
    },

    of(trainerName) {
      if (!trainerName) return null;
      G.I18n.keep(trainerName);
      const key = trainerName.toLowerCase();
      if (key === G.Account.user?.trainerName.toLowerCase()) return Roles.mine();
      const role = known.get(key);
      if (role !== undefined) return role;
      if (!asked.has(key) && page.time() >= restUntil) {
        asked.set(key, trainerName);
        askSoon();
      }
      return null;
    },

    set: (trainerName, role) => void known.set(trainerName.toLowerCase(), role),
  };
  G.Roles = Roles;
}
