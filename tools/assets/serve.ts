/** Lets the development server draw and compose what a page asks for below `assets/`. */
import type { Plugin } from "vite";
import { closePageWorkshop, pageWorkshop } from "./workshop.ts";

const types: Record<string, string> = {
  png: "image/png",
  jpg: "image/jpeg",
  json: "application/json",
  js: "text/javascript",
  ogg: "audio/ogg",
  mp3: "audio/mpeg",
  wav: "audio/wav",
};

export function assetsOnDemand(): Plugin {
  return {
    name: "gloomwell-assets",
    apply: "serve",
    configureServer(server) {
      // Closing the server stops the threads and removes the bundled program.
      server.httpServer?.once("close", closePageWorkshop);
      server.middlewares.use("/assets", async (request, response, next) => {
        try {
          // Turns /items/a%20b.png?v=2 into items/a b.png. The query goes before decoding, so an
          // encoded question mark stays part of the name; a malformed code throws and ends in
          // next(error).
          const path = decodeURIComponent((request.url ?? "").replace(/^\/|\?.*$/g, ""));
          // The first request opens the workshop, and later ones share it.
          const bytes = await (await pageWorkshop()).get(path);
          if (!bytes) {
            response.statusCode = 404;
            response.end();
            return;
          }
          response.setHeader(
            "Content-Type",
            types[path.slice(path.lastIndexOf(".") + 1)] ?? "application/octet-stream",
          );
          // The browser has to ask again each time, so redrawn files show.
          response.setHeader("Cache-Control", "no-cache");
          response.end(bytes);
        } catch (error) {
          next(error);
        }
      });
    },
  };
}
