/*
 * Builds one table of shader values and picks numbers into it for houses and things. `All` holds
 * the plain look at 0, then each pairing of roof and wall, first asleep and then awake, and the
 * things' colours last. `OfHouse` and `OfThing` compute their numbers from that order, so both
 * must change with it.
 */
using Country;

namespace Brevant;

/// <summary>The colours of the country's things, as numbers that the crowds understand.</summary>
static class TownLooks
{
    /// <summary>
    /// The colour arrays must stay above `All`, since static fields are filled in the order they
    /// are written. `OfHouse` picks roofs by position, so reordering them recolours houses.
    /// </summary>
    static readonly string[] s_Roofs =
    [
        "#F26A55",
        "#4A97E6",
        "#FFC94A",
        "#58BF8A",
        "#F0523F",
        "#6F8FD0",
        "#CFD9F0",
        "#FFF9EE",
    ];
    static readonly string[] s_Walls = ["#FFF9EE", "#FFF1D6", "#E3EEFA", "#FBE3DA"];
    static readonly string[] s_Things = ["#F0523F", "#2F7FD8", "#FFC22E", "#FFFFFF", "#4FB98A"];

    /// <summary>The colours by their numbers. The first leaves every model as it was built.</summary>
    public static readonly ShaderValues[] All =
    [
        new(),
        .. from awake in new[] { 0f, 1f } from roof in s_Roofs from wall in s_Walls select Make(roof, wall, awake),
        .. s_Things.Select(color => Make(color, null, 1)),
    ];

    static ShaderValues Make(string roof, string? wall, float awake)
    {
        var values = new ShaderValues();
        values.Set("_Color1", Parse(roof));
        if (wall is not null)
            values.Set("_Color2", Parse(wall));
        values.Set("_Awake", awake);
        return values;
    }

    static Color Parse(string text) => Color.TryParse(text, out var color) ? color : Color.White;

    public static byte OfHouse(Building building, int luck)
    {
        var roof = building.Tone switch
        {
            0 or 1 or 2 => 0,
            3 or 4 => 1,
            5 => 2,
            6 => 3,
            _ => 4,
        };
        if (building.Kind == BuildingKind.Farm && building.Tone < 4)
            roof = 5;
        if (building.Kind == BuildingKind.Office && building.Tone < 2)
            roof = 6;
        var awake = luck / 7 % 3 > 0 ? 1 : 0;
        // Walls change fastest, then roofs, then `awake`: awake 1, roof 4 and wall 2 give 1 + (8 +
        // 4) * 4 + 2 = 51.
        return (byte)(1 + (awake * s_Roofs.Length + roof) * s_Walls.Length + luck / 3 % s_Walls.Length);
    }

    public static byte OfThing(ThingKind kind, int luck) =>
        kind is ThingKind.Car or ThingKind.Boat or ThingKind.Gate
            ? (byte)(1 + 2 * s_Roofs.Length * s_Walls.Length + luck / 3 % s_Things.Length)
            : (byte)0;
}
