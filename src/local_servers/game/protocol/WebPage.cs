/*
 * Turns game texts into complete HTML pages for a browser. Each public method gathers NewsContent
 * blocks into one sequence and passes it to Show, which writes one tag per block and returns UTF-8
 * HTML. Help, Performers and News put their own Header block in front; Terms shows a stored page
 * as it is, so there the stored first block gives the title.
 */
using System.Net;
using System.Text;
using Brevant.Net;
using LocalServers.Tables;
using Microsoft.AspNetCore.Http;

namespace LocalServers.Game;

/// <summary>Pages for a browser, under the names that the game's links use.</summary>
static class WebPage
{
    static readonly Dictionary<string, string> Names = new()
    {
        ["terms"] = "terms",
        ["privacy"] = "privacy",
        ["found"] = "settlement",
        ["commercial"] = "commerce",
        ["currency"] = "gold_terms",
    };

    /// <summary>
    /// Answers 404 for a name outside the table. Each value in Names has to be a key of
    /// master.Pages, for that second lookup has no fallback.
    /// </summary>
    public static IResult Terms(MasterData master, string name) =>
        Names.TryGetValue(name, out var page) ? Show(master.Pages[page]) : Results.NotFound();

    public static IResult Help(MasterData master) =>
        Show(master.Help.SelectMany(help => help.Contents).Prepend(Block(NewsContentType.Header, "ヘルプ")));

    public static IResult Performers(MasterData master) =>
        Show(
            master
                .Performers.SelectMany(performer =>
                    (NewsContent[])[Block(NewsContentType.SubHeader, performer.Name), Block(0, performer.Description)]
                )
                .Prepend(Block(NewsContentType.Header, "はこにわの出演者"))
        );

    public static IResult News(News[] all) =>
        Show(
            all.SelectMany(news =>
                    (NewsContent[])
                        [
                            Block(NewsContentType.SubHeader, news.Title),
                            Block(0, $"{news.UpdatedAt:M月d日}"),
                            .. news.Contents,
                        ]
                )
                .Prepend(Block(NewsContentType.Header, "はこにわのお知らせ"))
        );

    static NewsContent Block(NewsContentType type, string text) => new() { Type = type, Text = text };

    /// <summary>Shows the blocks in the game's colours. The first one names the page.</summary>
    static IResult Show(IEnumerable<NewsContent> blocks)
    {
        // The blocks are walked twice, here for the title and again in the loop, so the sequence
        // must be repeatable. With no blocks the title is empty.
        var html = new StringBuilder(
            $$"""
            <!doctype html><html lang=ja><meta charset=utf-8><meta name=viewport content='width=device-width'>
            <title>{{WebUtility.HtmlEncode(blocks.FirstOrDefault()?.Text)}}</title>
            <style>
            body { max-width: 36em; margin: 2em auto; padding: 0 1em; font: 16px/1.8 sans-serif; color: #28264A; background: #FFF6E4 }
            </style>
            """
        );
        foreach (var block in blocks)
        {
            // Whatever is neither Header nor SubHeader becomes a paragraph.
            var tag =
                block.Type == NewsContentType.Header ? "h1"
                : block.Type == NewsContentType.SubHeader ? "h2"
                : "p";
            // Encoding makes characters such as < show as text, so markup inside a block has no
            // effect.
            html.Append($"<{tag}>{WebUtility.HtmlEncode(block.Text)}</{tag}>");
        }
        return Results.Text(html.ToString(), "text/html; charset=utf-8");
    }
}
