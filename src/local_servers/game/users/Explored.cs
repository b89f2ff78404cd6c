using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Which cells of the country a user's robot has seen.</summary>
[Serializable]
class Explored
{
    const int HexLevel = 5;

    public List<UserHex> Hexes = [];

    /// <summary>How many fields have counted for quests.</summary>
    public int Counted;

    /// <summary>Keeps the field in which the robot stands now.</summary>
    public static void Keep(Call call, LatLng at)
    {
        MapMathUtil.LatLngToHexLocation(at.Lat, at.Lng, HexLevel, out var x, out var y);
        var known = Of(call);
        if (known.Hexes.Exists(hex => hex.X == x && hex.Y == y))
            return;
        known.Hexes.Add(
            new()
            {
                Code = $"{x},{y}",
                X = (int)x,
                Y = (int)y,
            }
        );
        call.Save(known);
    }

    /// <summary>Counts new fields once the player has closed the folding map, on which he saw them.</summary>
    public static Quest[] Count(Call call)
    {
        var seen = Of(call);
        var fresh = seen.Hexes.Count - seen.Counted;
        if (fresh == 0)
            return [];
        seen.Counted = seen.Hexes.Count;
        call.Save(seen);
        return Deeds.Report(call, Deed.Explore, fresh).Cleared;
    }

    public static Explored Of(Call call) => call.Find<Explored>() ?? new();

    /// <summary>Percent of all cells with land.</summary>
    public double Rate(Call call) => Math.Min(100.0 * Hexes.Count / call.Master.Tables.MasterHex5List.Length, 100);
}
