using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// Which cells of the country a user's robot has seen.
[Serializable]
class Explored
{
    const int HexLevel = 5;

    public List<UserHex> Hexes = [];

    /// How many fields have counted for quests.
    public int Counted;

    /// Keeps the field in which the robot stands now.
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

    /// Counts new fields once the player has closed the folding map, on which he saw them.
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

    /// Percent of all cells with land.
    public double Rate(Call call) => Math.Min(100.0 * Hexes.Count / call.Master.Tables.MasterHex5List.Length, 100);
}
