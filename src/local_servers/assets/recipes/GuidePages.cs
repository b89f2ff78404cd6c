using System.Net;
using System.Text;
using Brevant.Net;
using Pictures;

namespace LocalServers.Assets.Recipes;

/// <summary>The pages that explain the town: what they show and say stands in `pages.csv`, under the path by which the game loads them.</summary>
sealed class GuidePages : IRecipe
{
    internal const string Folder = "Textures/Map/";
    const int Width = 576,
        Height = 400,
        PhotoWidth = 392,
        PhotoHeight = 220,
        FirstLine = 270,
        Line = 42;

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        from page in content.Tables.Pages
        where page.Key.StartsWith(Folder, StringComparison.Ordinal)
        let rows = page.ToArray()
        select ContentFile.Drawn($"{page.Key}.svg", typeof(Photo), Draw(rows, thing => thing), () =>
            Encoding.UTF8.GetBytes(Draw(rows, thing => Convert.ToBase64String(Drawings.Photograph(thing))))
        );

    static string Draw(NewsContent[] rows, Func<string, string> photograph)
    {
        var photo = photograph(rows.FirstOrDefault(row => row.Type == NewsContentType.Image)?.Text ?? "");
        var words = rows.Where(row => row.Type != NewsContentType.Image)
            .Select(
                (row, i) =>
                    $"""<text x="{Width / 2}" y="{FirstLine + i * Line}" {(row.Type == NewsContentType.Header ? """font-size="36" font-weight="800" """ : """font-size="28" font-weight="500" """)}>{WebUtility.HtmlEncode(row.Text)}</text>"""
            );
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{Width}" height="{Height}" viewBox="0 0 {Width} {Height}" font-family="M PLUS 1" text-anchor="middle" fill="#28264A">
              <rect width="{Width}" height="{PhotoHeight}" rx="24" fill="#{Kit.Sky:X6}"/>
              <image x="{(Width - PhotoWidth)
                / 2}" y="0" width="{PhotoWidth}" height="{PhotoHeight}" xlink:href="data:image/png;base64,{photo}"/>
              {string.Concat(words)}
            </svg>
            """;
    }
}
