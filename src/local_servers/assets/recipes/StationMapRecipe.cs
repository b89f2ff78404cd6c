/*
 * Draws the land as one svg: `Files` offers it with a function that takes the plan from the
 * tables, and `Draw` has `Path` turn each ring of coast and lakes into path data.
 */
using System.Globalization;
using System.Text;
using Country;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes;

/// <summary>The land behind the stations on the board of trains.</summary>
sealed class StationMapRecipe : IRecipe
{
    const string Land = "#FFF6E4",
        Edge = "#D9C39C",
        Sea = "#DCEBFC";

    /// <summary>The land is thick, like all that stands in this world.</summary>
    const int Thickness = 7;

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            ContentFile.Made("Textures/Common/Station_Map.svg", typeof(StationPlan), () =>
                Encoding.UTF8.GetBytes(Draw(content.Tables.Transport.Plan))
            ),
        ];

    static string Draw(StationPlan plan)
    {
        var facts = new Facts();
        string coast = string.Concat(plan.Land(facts.Coast).Select(Path)),
            lakes = string.Concat(plan.Land(facts.Lakes).Select(Path));
        const int size = StationPlan.Half * 2;
        // Later shapes cover earlier ones: the coast in the edge's colour, 7 units lower, shows
        // only as a rim below the land, and the lakes must come last.
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}" viewBox="0 0 {size} {size}">
              <path d="{coast}" fill="{Edge}" stroke="{Edge}" stroke-width="3" stroke-linejoin="round" transform="translate(0 {Thickness})"/>
              <path d="{coast}" fill="{Land}" stroke="{Land}" stroke-width="3" stroke-linejoin="round"/>
              <path d="{lakes}" fill="{Sea}"/>
            </svg>
            """;
    }

    /// <summary>
    /// The plan has its origin in the middle and y upwards, svg in the upper left corner and y
    /// downwards: (0, 0) becomes (Half, Half). A decimal comma would break the path, hence the
    /// invariant culture.
    /// </summary>
    static string Path(Vector2[] ring) =>
        $"M{string.Join('L', ring.Select(at => string.Create(CultureInfo.InvariantCulture, $"{at.X + StationPlan.Half:0.#} {StationPlan.Half - at.Y:0.#}")))}Z";
}
