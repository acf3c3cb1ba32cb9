/** "Registro": what the staff did. */
import { type DayRow, dayList } from "./day-list";
import { desk } from "./desk";
import { count, num } from "./formats";
import { chip, nothing, type Tone } from "./kit";
import type { AdminLogEntry } from "./records";
import { GONE } from "./sanctions";
import type { StaffTab } from "./tab";

type Args = Record<string, unknown>;

const NOTHING = "—";
const CURRENCIES = { fichas: "fichas", mega_tickets: "T. Mega", gold_tickets: "T. Dorados" };

const ACTIONS: Readonly<Record<string, [label: string, tone: Tone]>> = {
  warn: ["AVISO", "gold"],
  ban: ["BANEO", "red"],
  pardon: ["PERDÓN", "green"],
  grant: ["RECURSOS", "blue"],
  tester: ["TESTER", "blue"],
  reset: ["RESETEO", "red"],
  delete: ["BORRADO", "red"],
  maint_set: ["MANTENIM.", "orange"],
};

function granted(args: Args): string {
  const amounts = Object.entries(CURRENCIES).flatMap(([key, name]) => {
    const amount = Number(args[key]) || 0;
    return amount ? [`${amount > 0 ? "+" : ""}${num(amount)} ${name}`] : [];
  });
  return amounts.join(" · ") || NOTHING;
}

function maintenance({ on, extend, minutes }: Args): string {
  if (on === false) return "desactivado";
  if (extend !== undefined) return `+${extend} min`;
  if (!on) return "aviso cambiado";
  return minutes === null ? "activado sin hora" : `activado (${minutes} min)`;
}

const TEXTS: Readonly<Record<string, (args: Args) => string>> = {
  grant: granted,
  ban: ({ permanente, horas }) => (permanente ? "para siempre" : `${horas} h`),
  warn: ({ nota }) => (nota ? `nota: ${nota}` : "sin nota"),
  tester: ({ on }) => (on ? "ahora es tester" : "ya no es tester"),
  maint_set: maintenance,
};

const plain = (value: unknown): string => (typeof value === "object" ? JSON.stringify(value) : String(value));

export function logText({ action, args }: AdminLogEntry): string {
  const given = args ?? {};
  if (Object.hasOwn(TEXTS, action)) return TEXTS[action](given);
  const rest = Object.entries(given).filter(([name]) => name !== "user");
  return rest.map(([name, value]) => `${name}: ${plain(value)}`).join(" · ") || NOTHING;
}

function targetName({ action, target_name, target }: AdminLogEntry): string {
  if (target_name) return target_name;
  if (action === "maint_set") return "Mantenimiento";
  return target ? GONE : NOTHING;
}

const dayRow = (entry: AdminLogEntry): DayRow => ({
  at: entry.at,
  user: entry.target,
  name: targetName(entry),
  by: `por ${entry.admin_name || NOTHING}`,
  sign: Object.hasOwn(ACTIONS, entry.action) ? chip(...ACTIONS[entry.action]) : chip(entry.action.toUpperCase()),
  text: logText(entry),
});

export const logTab: StaffTab = {
  id: "registro",
  label: "Registro",
  icon: "log",
  head: () => ({
    title: "REGISTRO",
    sub: `Lo que han hecho los administradores · ${count(desk.log.length, "acción", "acciones")}`,
  }),
  body: () => (desk.log.length ? dayList(desk.log.map(dayRow)) : nothing("Todavía no hay acciones registradas.")),
};
