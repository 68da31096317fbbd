/*
 * Turns the HTML of a page into lines that a label can show, in one pass and without building a
 * tree. Read gathers words in a buffer and closes a line at each tag that breaks the text;
 * Articles cuts out the article elements and runs Read on each. Where an end mark is missing, the
 * rest of the page counts as belonging to the element, and a tag without its closing bracket ends
 * the reading.
 */
using System;
using System.Collections.Generic;
using System.Net;
using System.Text;

namespace Engine;

/// An article of a web page. The picture may name a sprite; the date is written 2027-01-31.
public readonly record struct PageArticle(string Picture, string Date, string Heading, string Text);

/// Takes the paragraphs out of a web page; headings and list points are marked, everything else is plain text.
static class PageText
{
    const string Heading = "[ffc62e]";

    internal static List<string> Read(string html)
    {
        var lines = new List<string>();
        var line = new StringBuilder();
        string start = "", end = "";
        for (int i = 0; i < html.Length;)
        {
            if (html[i] != '<')
            {
                int next = html.IndexOf('<', i);
                if (next < 0) next = html.Length;
                Words(line, html[i..next]);
                i = next;
                continue;
            }
            int close = html.IndexOf('>', i);
            if (close < 0) break;
            string tag = Name(html.AsSpan(i + 1, close - i - 1));
            // Comments, scripts, styles and the head are jumped over whole, since their contents
            // are no text to read. The comment is tested first because it may hold a ">" of its
            // own.
            i = html.AsSpan(i).StartsWith("<!--") ? After(html, "-->", i) : tag is "script" or "style" or "head"
                ? After(html, "</" + tag + ">", i) : close + 1;
            // Other tags, such as b or a, leave the line open, so their words run on within it.
            if (tag is not ("p" or "/p" or "br" or "br/" or "div" or "/div" or "li" or "/li"
                or "tr" or "/tr" or "h1" or "h2" or "h3" or "/h1" or "/h2" or "/h3")) continue;
            // End writes the line with the marks of the tag that opened it, so it must run before
            // they are replaced.
            End();
            (start, end) = tag switch { "h1" or "h2" or "h3" => (Heading, "[-]"), "li" => ("•  ", ""), _ => ("", "") };
        }
        End();
        return lines;

        void End()
        {
            string text = line.ToString().Trim();
            line.Clear();
            if (text == "") return;
            if (start.StartsWith('[') && lines.Count > 0) lines.Add(" ");      // room above a heading
            // Only the page's own words are escaped: their brackets stay plain while those of the
            // heading colour still work.
            lines.Add(start + Label.Escape(text) + end);
        }
    }

    internal static List<PageArticle> Articles(string html)
    {
        const string Start = "<article";
        var articles = new List<PageArticle>();
        for (int at = html.IndexOf(Start, StringComparison.OrdinalIgnoreCase); at >= 0;)
        {
            int end = After(html, "</article>", at);
            string own = html[at..end];
            var lines = Read(own);
            if (lines.Count > 0) articles.Add(new(Attribute(own, "src"), Attribute(own, "datetime"), Plain(lines[0]), string.Join('\n', lines[1..])));
            at = html.IndexOf(Start, end, StringComparison.OrdinalIgnoreCase);
        }
        return articles;
    }

    /// <summary>
    /// The three characters cut at the end are the "[-]" that Read puts after a heading.
    /// </summary>
    static string Plain(string line) => line.StartsWith(Heading, StringComparison.Ordinal) ? line[Heading.Length..^3] : line;

    static string Attribute(string html, string name)
    {
        // The blank in front keeps "src" from matching within "data-src"; the 3 added below counts
        // blank, equals sign and quote.
        int at = html.IndexOf($" {name}=\"", StringComparison.OrdinalIgnoreCase);
        if (at < 0) return "";
        at += name.Length + 3;
        int end = html.IndexOf('"', at);
        return end < 0 ? "" : WebUtility.HtmlDecode(html[at..end]);
    }

    /// Any number of blanks and line breaks counts as one blank.
    static void Words(StringBuilder line, string text)
    {
        // Decoding comes after the tags are split off, so "&lt;" cannot begin one. A blank at the
        // end stays, to part these words from the next piece.
        foreach (char c in WebUtility.HtmlDecode(text))
            if (!char.IsWhiteSpace(c)) line.Append(c);
            else if (line.Length > 0 && line[^1] != ' ') line.Append(' ');
    }

    static string Name(ReadOnlySpan<char> tag)
    {
        int end = tag.IndexOfAny(' ', '\n', '\t');
        return (end < 0 ? tag : tag[..end]).ToString().ToLowerInvariant();
    }

    static int After(string html, string what, int from) =>
        html.IndexOf(what, from, StringComparison.OrdinalIgnoreCase) is >= 0 and var at ? at + what.Length : html.Length;
}
