/*
 * Draws one small SVG landscape for each heliport in the transport table, named by its id. View
 * uses the id both as the seed for scattering hills and houses and to choose the colours, so the
 * same id gives the same picture each time. The layers are written from back to front: sky, hills,
 * houses, ground.
 */
using Brevant.Net;

namespace LocalServers.Assets.Recipes;

/// <summary>What stands at the head of a flight's price: the view over each heliport at which one lands.</summary>
sealed class FlightRecipe : IRecipe
{
    const int Width = 616,
        Height = 84;

    /// <summary>Sky and hills from early to late in the day, pale enough to write on.</summary>
    static readonly (string Sky, string Far, string Near)[] Hours =
    [
        ("#FFE1DB", "#F3D3D8", "#D5F0DF"),
        ("#DCEBFC", "#C6DDF3", "#D5F0DF"),
        ("#CFEAF6", "#B9D9EC", "#E6EFC4"),
        ("#FFEFBE", "#F6DDA8", "#D5F0DF"),
    ];

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.Tables.Transport.Heliports.Select(heliport =>
        {
            var view = View(heliport.Id);
            return ContentFile.Text($"Textures/Map/MiniMap/HeliportJumpDialog/UIjump_dialog_{heliport.Id}.svg", view);
        });

    static string View(int heliport)
    {
        // Each Next call moves the sequence on, so adding, dropping or reordering one changes what
        // is drawn after it.
        var dice = new Random(heliport);
        // The remainder goes round the four palettes: heliport 5 takes entry 1. Ids must not be
        // negative, as a negative remainder is no valid index.
        var (sky, far, near) = Hours[heliport % Hours.Length];
        var peaks = string.Concat(
            Enumerable
                .Range(0, 5)
                .Select(i => $"""<circle cx="{i * 150 + dice.Next(-40, 40)}" cy="{dice.Next(120, 150)}" r="90"/>""")
        );
        var houses = string.Concat(
            Enumerable
                .Range(0, 9)
                .Select(i =>
                {
                    // Heights run from 10 to 33. Offset and width add up to at most 58 within a
                    // slot of 66, so neighbours never touch. The houses end at 76, behind the
                    // ground strip that begins at 74, which leaves no gap below them.
                    var high = dice.Next(10, 34);
                    return $"""<rect x="{20 + i * 66 + dice.Next(30)}" y="{76 - high}" width="{dice.Next(16, 30)}" height="{high}" rx="3"/>""";
                })
        );
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{Width * 2}" height="{Height
                * 2}" viewBox="0 0 {Width} {Height}">
              <defs><clipPath id="card"><rect width="{Width}" height="{Height}" rx="34"/></clipPath></defs>
              <g clip-path="url(#card)">
                <rect width="{Width}" height="{Height}" fill="{sky}"/><g fill="{far}">{peaks}</g>
                <g fill="#FFFFFF">{houses}</g><rect y="74" width="{Width}" height="10" fill="{near}"/>
              </g>
            </svg>
            """;
    }
}
