/*
 * Turns the planned models around four places, and the static properties of Drawing, into lines of
 * text that can be compared. Plans goes through place and season, builds a TownPlan for the tile
 * there and describes each crowd by averages over its matrices; winter lists each model, other
 * seasons only the cherries and sunflowers. Its lines are ordered by place, season and name, so
 * the plan's own order doesn't matter. Air picks the wording by a property's type and leaves out
 * types it has no wording for.
 */
using Brevant;
using Country;
using Desktop;

namespace Tests.Game.Maps;

/// What the country around a player looks like, in numbers.
static class TownMeasures
{
    static readonly (string Name, double Latitude, double Longitude)[] s_Places =
    [
        ("東京", 35.6812, 139.7671),
        ("a harbour in the north", 41.7715, 140.7235),
        ("a wood in the west", 35.78, 139.2),
        ("the far south", 26.2124, 127.6809),
    ];

    /// Of each model that stands there: how many, where on the average, how large, and how they are turned and painted.
    public static IEnumerable<string> Plans(TownModels models) =>
        from place in s_Places
        from season in Enum.GetValues<MapSeason>()
        let map = MapData.Get(Tile.Of(Globe.ToSpot(place.Latitude, place.Longitude)))
        from crowd in new TownPlan(map, models, season).Crowds
        let name = models.All[crowd.Key].Name
        where season == MapSeason.Winter || name.StartsWith("TreeCherry") || name.StartsWith("Sunflowers")
        orderby Array.IndexOf(s_Places, place), season, name
        select $"{place.Name}, {season}, {name}: {Tell(crowd.Value.Places)}, painted {crowd.Value.Looks.Average(look => look):0.0}";

    /// <summary>
    /// The fourth row of a matrix holds the position. Dividing the first row by its width leaves
    /// the turn without the scale, times ten.
    /// </summary>
    static string Tell(IReadOnlyCollection<Matrix4x4> places) =>
        $"{places.Count} around {Mean(places, place => place.M41)} {Mean(places, place => place.M43)}, {TellSize(places)}, turned {Mean(places, place => 10 * place.M11 / Width(place))} {Mean(places, place => 10 * place.M13 / Width(place))}";

    static string TellSize(IReadOnlyCollection<Matrix4x4> places) =>
        $"{Mean(places, place => place.M42)} high, {Mean(places, place => 10 * Width(place))} {Mean(places, place => 10 * place.M22)} large";

    /// <summary>
    /// The lower limit keeps the division in Tell from meeting zero.
    /// </summary>
    static float Width(Matrix4x4 place) => MathF.Max(.01f, new Vector3(place.M11, place.M12, place.M13).Length());

    /// <summary>
    /// Average throws when there are no places.
    /// </summary>
    static string Mean(IEnumerable<Matrix4x4> places, Func<Matrix4x4, float> measure) =>
        Measures.Tell(places.Average(measure));

    /// The colours are parts of 255, all else is in hundredths.
    public static IEnumerable<string> Air() =>
        from property in typeof(Drawing).GetProperties()
        let words = property.GetValue(null) switch
        {
            float number => Measures.Tell(number * 100),
            Color color => string.Join(
                ' ',
                new[] { color.R, color.G, color.B, color.A }.Select(part => Measures.Tell(part * 255))
            ),
            Light light =>
                $"{Measures.Tell(light.Transform.Angles.X)}° high, {Measures.Tell(light.Transform.Angles.Y)}° round, {Measures.Tell(light.Intensity * 100)}",
            bool isOn => $"{isOn}",
            Enum kind => $"{kind}",
            _ => null,
        }
        where words is not null
        select $"{property.Name}: {words}";
}
