using Brevant.Net;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;

namespace LocalServers.Tables;

/// <summary>What there is to read: news, help and tips, each with its text from `pages.csv`.</summary>
public sealed partial class MasterData
{
    /// <summary>Texts of several blocks, such as the terms, by their names.</summary>
    public ILookup<string, NewsContent> Pages { get; }

    /// <summary>Tips that come first until the user has seen them.</summary>
    public Tip[] PreferredTips { get; }
    public News[] News { get; }

    /// <summary>What is drawn above an article, in the words of the guide's pages.</summary>
    public IReadOnlyDictionary<int, string> NewsPictures { get; }
    public ImportantNews[] ImportantNews { get; }
    public Help[] Help { get; }

    ILookup<string, NewsContent> ReadPages()
    {
        var rows = Table("pages").Rows;
        var pages = rows.ToLookup(row => row["page"], row => row.Read<NewsContent>());
        foreach (var row in rows)
            if (row["page"].StartsWith(GuidePages.Folder) && row["Type"] == nameof(NewsContentType.Image))
                Drawings.Check(row, "Text");
        return pages;
    }

    Tip[] ReadPreferredTips()
    {
        var rows = Table("tips").Rows;
        foreach (var row in rows)
            _ = PageOf(row, "tips", "AssetId");
        return
        [
            .. rows.Where(row => row["preferred"] != "")
                .Select(row => row.Read<Tip>((tip, _) => tip.Priority = row.Number("preferred"))),
        ];
    }

    News[] ReadNews()
    {
        var films = Table("acts").Rows.Where(row => row["kind"] == "news").Select(row => row["Act"]).ToHashSet();
        return Table("news")
            .Read<News>(
                (news, row) =>
                {
                    if (news.VideoPath != "" && !films.Contains(news.VideoPath))
                    {
                        row.LeaveOut("VideoPath", $"acts.csv has no film {news.VideoPath}");
                        news.VideoPath = "";
                    }
                    Drawings.Check(row, "picture");
                    news.Contents = [.. PageOf(row, "news").Select(Illustrate)];
                    news.ImagePath = news.TopImagePath = $"news/{news.Id}.png";
                    news.Version = ContentFile.VersionOf(typeof(global::Pictures.Photo), row["picture"]);
                }
            );
    }

    ImportantNews[] ReadImportantNews() =>
        Table("important_news")
            .Read<ImportantNews>(
                (news, row) =>
                {
                    news.Contents = PageOf(row, "news");
                    news.CreatedAt = news.UpdatedAt;
                }
            );

    /// <summary>The text that belongs to a row.</summary>
    NewsContent[] PageOf(CsvRow row, string kind, string id = "Id") =>
        Pages[$"{kind}/{row[id]}"].ToArray() is { Length: > 0 } page
            ? page
            : throw row.Error($"has the {id} {row[id]}, for which pages.csv has no text");

    /// <summary>The table names a picture in the place of a text.</summary>
    static NewsContent Illustrate(NewsContent block)
    {
        const int height = 400;
        if (block.Type == NewsContentType.Image)
            (block.ImagePath, block.Text, block.Parameter) = (block.Text, "", height);
        return block;
    }
}
