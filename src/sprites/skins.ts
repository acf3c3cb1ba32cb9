/**
 * Costumes for creatures: which there are, which the account owns, which are worn, and how a plain form and a dressed one
 * lead to each other. Ownership is read from the profile each time; the choice lies in the settings.
 */
import { versioned } from "../core/packs/asset-hosts";
import { page } from "../core/page";
import type { FormKey } from "../data/creature";
import type { ShotLook } from "../fx/shots/shots";
import { G } from "../namespace";
import { registerForm } from "./own-forms";
import { RAVEN, RAVEN_ID, SEASONAL, type SkinDef } from "./skin-data";

type Ctx = CanvasRenderingContext2D;

export interface SkinsModule {
  /** By skin id. */
  SKINS: Record<string, SkinDef>;
  /** All that the account has. */
  owned(): string[];
  /** Worn now: one for a creature at most. */
  active(): string[];
  /** All that the account has for a form's creature. */
  ofBase(form: FormKey): string[];
  /** The costume chosen for a creature, whether it is on or not. */
  forDex(form: FormKey): string | null;
  /** Puts it on; null takes off whatever it wears. */
  setPick(form: FormKey, skin: string | null): void;
  title(skin: string): string;
  base(form: FormKey): FormKey;
  /** The form that is drawn where these costumes are worn. */
  wear(form: FormKey, skins: readonly string[] | null | undefined): FormKey;
  /** The form to which a profile's picture must change; null where it may stay. */
  avatarFor(form: FormKey | null | undefined): FormKey | null;
  skinOf(form: FormKey): string | null;
  /** The skin's own projectile; false when it has none, or not yet. */
  drawShot(ctx: Ctx, shot: ShotLook): boolean;
}

declare module "../core/page" {
  interface PageGlobals {
    SKINS_GEN?: Readonly<Record<string, SkinDef>>;
  }
}

declare module "../namespace" {
  interface Namespace {
    Skins: SkinsModule;
    /** The costumes that seasons bring to the market. */
    SKINS_GEN?: Readonly<Record<string, SkinDef>>;
  }
}

const OWNED = "skin:";

function seasonalSkins(): Record<string, SkinDef> {
  const named = ([id, { word, ...skin }]: [string, (typeof SEASONAL)[string]]): [string, SkinDef] => {
    const species = G.Sprites.manifest[skin.base]?.name.replaceAll("_", " ") ?? skin.base;
    return [id, { ...skin, title: `${species} ${word}` }];
  };
  return Object.fromEntries(Object.entries(SEASONAL).map(named));
}

function register(id: string, skin: SkinDef): void {
  const { key, base, gen } = skin;
  registerForm(key, base, skin, gen ? { skin: id, ptsFromBase: true, gen } : { skin: id });
}

/** Projectiles of their own, asked for at once: the first shot may be seconds away. */
function requestShots(skins: Record<string, SkinDef>): Map<string, HTMLImageElement> {
  const pictures = new Map<string, HTMLImageElement>();
  for (const [id, { dir, shot, ver }] of Object.entries(skins)) {
    if (!shot) continue;
    const image = page.image();
    image.src = versioned(`${dir}/${shot}`, ver);
    pictures.set(id, image);
  }
  return pictures;
}

/** After the creatures' forms, and before the content tables, which are made from the forms that exist. */
export function setupSkins(): void {
  const seasonal = seasonalSkins();
  const SKINS: Record<string, SkinDef> = { [RAVEN_ID]: RAVEN };
  for (const [id, skin] of Object.entries(seasonal)) SKINS[id] = { ...skin, gen: true };
  for (const [id, skin] of Object.entries(SKINS)) register(id, skin);
  G.SKINS_GEN = page.globals.SKINS_GEN = seasonal;
  const shots = requestShots(SKINS);

  const baseNumber = (form: FormKey): FormKey => Skins.base(form).replace(/s$/, "");
  const isOn = (id: string): boolean => !G.Settings.skinOff[id];

  const Skins: SkinsModule = {
    SKINS,

    owned() {
      const unlocks: Record<string, unknown> = G.Account?.profile?.unlocks ?? {};
      const keys = Object.keys(unlocks).filter((key) => key.startsWith(OWNED) && unlocks[key]);
      const ids = keys.map((key) => key.slice(OWNED.length)).filter((id) => Object.hasOwn(SKINS, id));
      const { mockauth, skin } = G.query;
      const lent = mockauth === "1" && skin && Object.hasOwn(SKINS, skin) && !ids.includes(skin);
      return lent ? [...ids, skin] : ids;
    },

    active: () => Skins.owned().filter((id) => isOn(id) && Skins.forDex(SKINS[id].base) === id),

    ofBase(form) {
      const number = baseNumber(form);
      return Skins.owned().filter((id) => SKINS[id].base === number);
    },

    forDex(form) {
      const owned = Skins.ofBase(form);
      const picked = G.Settings.skinPick[baseNumber(form)];
      return owned.includes(picked) ? picked : (owned[0] ?? null);
    },

    setPick(form, skin) {
      const { Settings } = G;
      if (skin) {
        Settings.skinPick = { ...Settings.skinPick, [baseNumber(form)]: skin };
        Settings.skinOff = { ...Settings.skinOff, [skin]: false };
      } else {
        const off = Skins.ofBase(form).map((id) => [id, true]);
        Settings.skinOff = { ...Settings.skinOff, ...Object.fromEntries(off) };
      }
      Settings.save();
      G.Coop.syncChar();
      void G.Account.syncSkinAvatar();
    },

    title: (skin) => (Object.hasOwn(SKINS, skin) ? SKINS[skin].title : ""),

    base: (form) => G.Sprites.manifest[form]?.base ?? form,

    wear(form, skins) {
      if (!form || !skins?.length) return form;
      const number = baseNumber(form);
      const worn = skins.find((id) => Object.hasOwn(SKINS, id) && SKINS[id].base === number);
      return worn ? SKINS[worn].key : Skins.base(form);
    },

    avatarFor(form) {
      if (!form) return null;
      const active = Skins.active();
      const skin = Skins.skinOf(form);
      if (skin) return active.includes(skin) ? null : undressed(Skins.base(form));
      const number = form.replace(/s$/, "");
      const worn = active.find((id) => !SKINS[id].gen && SKINS[id].base === number);
      return worn ? SKINS[worn].key : null;
    },

    skinOf: (form) => G.Sprites.manifest[form]?.skin ?? null,

    drawShot(ctx, { skin, x, y, vx = 0, vy = 0, r, life }) {
      const picture = skin ? shots.get(skin) : undefined;
      if (!picture?.complete || !picture.naturalWidth) return false;
      const angle = Math.atan2(vy, vx);
      const k = Math.max(1.4, r / 4.5);
      const [w, h] = [picture.naturalWidth * k, picture.naturalHeight * k];
      ctx.save();
      ctx.translate(x, y + 1.5 * Math.sin(life / 5));
      ctx.rotate(angle);
      if (Math.abs(angle) > Math.PI / 2) ctx.scale(1, -1);
      ctx.imageSmoothingEnabled = false;
      ctx.drawImage(picture, h / 2 - w, -h / 2, w, h);
      ctx.restore();
      return true;
    },
  };
  G.Skins = Skins;
}

/** The creature itself, as its player likes to see it. */
function undressed(number: FormKey): FormKey {
  const char = G.CHARACTERS.find(({ dex }) => dex === number);
  return char && G.game?.wantsShiny(char) ? G.shinyDexOf(number) : number;
}
