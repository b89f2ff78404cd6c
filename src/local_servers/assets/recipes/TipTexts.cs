using System.Net;
using Brevant;
using Brevant.Net;

namespace LocalServers.Assets.Recipes;

/// <summary>What a tip says, as the picture that the game shows below its other one. The texts stand in `pages.csv`, a row for each line.</summary>
sealed class TipTexts : IRecipe
{
    const int Width = 640,
        Height = 200,
        Line = 48;

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.Tables.Tables.Tips.Select(tip =>
        {
            var drawing = Draw([.. content.Tables.Pages[$"tips/{tip.AssetId}"]]);
            return ContentFile.Text(
                $"{TipsController.AssetPath}{tip.AssetId}.bundle/{TipsController.DiscriptionAssetName}.svg",
                drawing
            );
        });

    static string Draw(NewsContent[] lines) =>
        $"""
        <svg xmlns="http://www.w3.org/2000/svg" width="{Width}" height="{Height}" viewBox="0 0 {Width} {Height}" font-family="M PLUS 1" text-anchor="middle" fill="#28264A">
          {string.Concat(lines.Select((line, i) => line.Type == NewsContentType.Header
              ? $"""<text x="{Width / 2}" y="44" font-size="40" font-weight="800">{WebUtility.HtmlEncode(line.Text)}</text>"""
              : $"""<text x="{Width / 2}" y="{54 + i * Line}" font-size="30" font-weight="500">{WebUtility.HtmlEncode(line.Text)}</text>"""))}
        </svg>
        """;
}
