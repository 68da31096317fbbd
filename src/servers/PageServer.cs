/*
 * Serves pages that are put together once per process from the lines of the list "Pages" and kept
 * as finished HTML. Read goes through the lines and remembers the current page: "page " opens one,
 * '*' begins an article, and other lines become text through Write. Answer only looks up the
 * result.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Net;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Servers;

/// The game's web pages: terms, privacy, news, help and community, in the player's language.
public static class PageServer
{
    // By "NAME LANGUAGE".
    static readonly Dictionary<string, string> pages = Read();

    public static void Map(WebApplication app) => app.MapGet("/pages/{name}", Answer);

    static Task Answer(HttpContext context)
    {
        string name = (string?)context.Request.RouteValues["name"] ?? "", language = (string?)context.Request.Query["language"] ?? "";
        // "news" in a language without such a page falls back to "news English"; 404 follows only
        // when that is missing too.
        if (pages.GetValueOrDefault($"{name} {language}") is { } page || pages.TryGetValue(name + " English", out page))
        {
            context.Response.ContentType = "text/html; charset=utf-8";
            return context.Response.WriteAsync(page);
        }
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    static Dictionary<string, string> Read()
    {
        var read = new Dictionary<string, string>();
        string name = "";
        // Lines must not be empty, and a "page " line must come first, since the others add to a
        // page that already exists.
        foreach (string line in Lists.Lines("Pages"))
            if (line.StartsWith("page ", StringComparison.Ordinal))
                read[name = line["page ".Length..]] = "<!DOCTYPE html><meta charset=\"utf-8\">";
            else if (line[0] == '*') read[name] = End(read[name]) + BeginArticle(line[1..].Trim().Split(' '));
            else read[name] += Write(line);
        // The last article of a page has no successor to close it. Setting an existing key does
        // not disturb the loop.
        foreach (string page in read.Keys) read[page] = End(read[page]);
        return read;
    }

    static string BeginArticle(string[] parts)
    {
        // The second word counts days back from the start of the current season, so 3 gives the
        // date three days before it.
        var written = Season.At(DateTime.UtcNow).Start.AddDays(-int.Parse(parts[1], CultureInfo.InvariantCulture));
        return string.Create(CultureInfo.InvariantCulture, $"<article><img src=\"{parts[0]}\"><time datetime=\"{written:yyyy-MM-dd}\"></time>");
    }

    // An article ends where the next one begins.
    static string End(string page) => page.Contains("<article>") ? page + "</article>" : page;

    /// <summary>
    /// The marker is cut off, but a paragraph keeps its first character. Encoding makes markup in
    /// the text show as written.
    /// </summary>
    static string Write(string line) => line[0] switch
    {
        '=' => $"<h2>{WebUtility.HtmlEncode(line[1..].Trim())}</h2>",
        '-' => $"<li>{WebUtility.HtmlEncode(line[1..].Trim())}</li>",
        _ => $"<p>{WebUtility.HtmlEncode(line)}</p>",
    };
}
