/*
 * Turns the page rows under the map's texture folder into SVG files, one for each page. Files
 * looks for an image row: a page that has one goes to Draw, which sets a photograph above centred
 * lines of text, and a page without one goes to Letter, which sets its rows as vertical columns on
 * ruled paper. Draw runs twice for a picture page, first with the thing's name in place of the
 * photograph, then with the photograph itself when the file is read.
 */
using System.Globalization;
using System.Net;
using System.Text;
using Brevant.Net;
using LocalServers.Assets.Recipes.Stories;
using Pictures;

namespace LocalServers.Assets.Recipes;

/// <summary>The pages that explain the town: what they show and say stands in `pages.csv`, under the path by which the game loads them.</summary>
sealed class GuidePages : IRecipe
{
    internal const string Folder = "Textures/Map/";
    /// <summary>
    /// Text baselines fall at 270, 312, 354 and 396, so four lines fit into the height of 400 and a
    /// fifth would lie below it.
    /// </summary>
    const int Width = 576,
        Height = 400,
        PhotoWidth = 392,
        PhotoHeight = 220,
        FirstLine = 270,
        Line = 42;

    /// <summary>
    /// The drawing that holds only the thing's name changes with the words and the layout, and
    /// costs no photograph while the pages are listed.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        from page in content.Tables.Pages
        where page.Key.StartsWith(Folder, StringComparison.Ordinal)
        let rows = page.ToArray()
        select rows.Any(row => row.Type == NewsContentType.Image)
            ? ContentFile.Drawn($"{page.Key}.svg", typeof(Photo), Draw(rows, thing => thing), () =>
                Encoding.UTF8.GetBytes(Draw(rows, thing => Convert.ToBase64String(Drawings.Photograph(thing))))
            )
            : ContentFile.Text($"{page.Key}.svg", Letter(rows));

    static string Draw(NewsContent[] rows, Func<string, string> photograph)
    {
        var photo = photograph(rows.FirstOrDefault(row => row.Type == NewsContentType.Image)?.Text ?? "");
        // Image rows are dropped before the rows are numbered, so a picture leaves no gap between
        // the lines wherever it stands in the table.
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

    /// <summary>A page without a picture is a letter, written by hand from the top down: how many there are, its beginning, what it says, and its end.</summary>
    static string Letter(NewsContent[] rows)
    {
        const int wide = 600,
            high = 776,
            margin = 62;
        (int X, int Size)[] columns = [(515, 26), (429, 50), (257, 36), (85, 50)];
        // Zip stops at the shorter side: a fifth row would not be drawn, and a letter of fewer
        // rows leaves the left columns empty.
        var text = new StringBuilder();
        foreach (var (row, (x, size)) in rows.Zip(columns))
        {
            // The last line stands at the foot of the page.
            var top = row == rows[^1] ? high - margin - row.Text.Length * size : margin;
            foreach (var (i, sign) in row.Text.Index())
            {
                // Commas stand at the upper right of their place, small signs a little to the right, and no hand writes straight.
                var (right, up) =
                    "、。".Contains(sign) ? (.62f, .6f)
                    : "っゃゅょ".Contains(sign) ? (.1f, .1f)
                    : (0, 0);
                // The wobble comes from sines of the sign's index and its column, not from chance,
                // so the same letter gives the same file each time. In a column of size 50 a comma
                // moves 31 to the right and 30 up.
                var (left, below) = (
                    x + size * (right + .035f * MathF.Sin(i * 2.4f + x)),
                    top + size * (i + .86f - up + .03f * MathF.Cos(i * 1.7f + x))
                );
                // The invariant culture keeps a point in the decimals, since a comma would split a
                // coordinate in two for SVG.
                text.Append(
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"""<text x="{left:0.#}" y="{below:0.#}" font-size="{size}" transform="rotate({4 * MathF.Sin(i * 1.9f + x):0.#} {left:0.#} {below:0.#})">{sign}</text>"""
                    )
                );
            }
        }
        // The rules run from x = 558 down to 42 in steps of 86, and the columns are centred
        // between them: 515 lies midway between 558 and 472. Whoever moves one must move the
        // other.
        var lines = string.Concat(
            Enumerable
                .Range(0, 7)
                .Select(i => $"""<path d="M{wide - 42 - i * 86} 40V{high - 40}" stroke="#E8B7A8" stroke-width="2"/>""")
        );
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{wide}" height="{high}" viewBox="0 0 {wide} {high}" font-family="M PLUS 1" font-weight="500" text-anchor="middle" fill="#2E3A78">
              <rect x="8" y="12" width="{wide - 14}" height="{high - 14}" rx="6" fill="#D9C7A8"/>
              <rect x="4" y="4" width="{wide - 14}" height="{high - 14}" rx="6" fill="#FFFDF6"/>
              {lines}
              {text}
            </svg>
            """;
    }
}
