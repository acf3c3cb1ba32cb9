/** The pages about how the game works: articles in an order that a new player could read them in. */
import type { Article, Chip, WikiEntry } from "../entry";
import { creature, thing } from "../pictures";
import { bossArticles } from "./bosses";
import { itemArticles } from "./items";
import { runArticles } from "./run";
import { teamArticles } from "./team";

const pagesOf = (articles: Article[], tag: Chip): WikiEntry[] =>
  articles.map(({ id, name, desc, rows = [], form, sprite = "" }) => ({
    id,
    name,
    desc,
    rows,
    dex: form,
    col: tag[1],
    tags: [tag],
    draw: form ? creature(form) : thing(sprite),
  }));

export const mechanicsPages = (): WikiEntry[] => [
  ...pagesOf(runArticles(), ["LA PARTIDA", "#5ab0ff"]),
  ...pagesOf(teamArticles(), ["TUS MIRLKIN", "#3cc8a0"]),
  ...pagesOf(itemArticles(), ["OBJETOS", "#ffd23c"]),
  ...pagesOf(bossArticles(), ["JEFES", "#ff7070"]),
];
