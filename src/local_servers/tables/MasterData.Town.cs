using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>The town: who lives there, what lies and stands there, and what each day brings.</summary>
public sealed partial class MasterData
{
    /// <summary>A metre of the country in the robot's world.</summary>
    const float LandmarkScale = .21f;

    /// <summary>What lies where on the map, and how often beside the rest.</summary>
    internal ILookup<FindPlace, (CommonItem Item, int Share)> Finds { get; }

    /// <summary>What waits for a newcomer, and how many days; none for ever.</summary>
    public (CommonItem Item, string Message, int? Days)[] Presents { get; }

    /// <summary>What each day of a calendar brings. The calendars take turns.</summary>
    public LoginBonusDayCountReward[][] LoginBonuses { get; }

    /// <summary>What counts more on a day of the week.</summary>
    public ILookup<DayOfWeek, BoostCampaign> Campaigns { get; }

    /// <summary>Words from the town for some days of the year.</summary>
    internal Greeting[] Greetings { get; }

    /// <summary>The people of the town, whom the player meets in rankings. They are no users who could sign in.</summary>
    public User[] Neighbours { get; }

    /// <summary>What stands beside a street in the middle of a city, under the city's number.</summary>
    internal MapCommonObject[] Landmarks { get; }

    ILookup<FindPlace, (CommonItem Item, int Share)> ReadFinds()
    {
        var table = Table("finds");
        foreach (var row in table.Rows)
            if (
                row.Name<FindPlace>("place") is <= FindPlace.Signal or FindPlace.Dungeon
                && row.Thing("Item").Type != CommonItemType.Item
            )
                throw row.ErrorIn("Item", "which only comes out of boxes: nobody would see it lie there");
        var finds = table.Rows.ToLookup(
            row => row.Name<FindPlace>("place"),
            row => (row.Thing("Item"), row.Number("share"))
        );
        foreach (var place in Enum.GetValues<FindPlace>())
            if (!finds.Contains(place))
                throw table.Error($"has nothing for {place}");
        foreach (var material in Materials)
            if (!table.Rows.Concat(Table("goods").Rows).Any(row => row["Item"].StartsWith($"Item {material.Id} ")))
                Slips.Tell(
                    $"items.csv, Item {material.Id}",
                    $"furniture is made of {material.Name}, but neither finds.csv nor goods.csv has it."
                );
        return finds;
    }

    /// <summary>All calendars go from the first day to the same last one.</summary>
    LoginBonusDayCountReward[][] ReadCalendars()
    {
        var table = Table("login_bonus");
        LoginBonusDayCountReward[][] calendars =
        [
            .. table.Read<LoginBonusDayCountReward>().GroupBy(day => day.LoginBonusId).Select(days => days.ToArray()),
        ];
        foreach (var days in calendars)
            if (!days.Select(day => day.DayCount).SequenceEqual(Enumerable.Range(1, calendars[0].Length)))
                throw table.Error(
                    $"has other days for calendar {days[0].LoginBonusId} than 1 to {calendars[0].Length}, which the first one has"
                );
        return calendars;
    }

    User[] ReadNeighbours()
    {
        var neighbours = Table("neighbours")
            .Read<User>(
                (user, row) =>
                {
                    // Performers are told of neighbours in lines whose words are parted by spaces.
                    user.Id = $"neighbour-{user.Name.Replace(" ", "")}";
                    user.RankGauge = new ExpGauge { Level = row.Number("level") };
                    // The higher the level, the longer the neighbour has been here.
                    user.CreatedAt = new DateTime(2026, 6, 1).AddDays(-user.RankGauge.Level);
                }
            );
        foreach (var (i, neighbour) in neighbours.Index())
            neighbour.ProfileImageUrl = Neighbour.IconPath(i);
        return neighbours;
    }

    MapCommonObject[] ReadLandmarks() =>
        Table("landmarks")
            .Read<MapCommonObject>(
                (landmark, _) =>
                {
                    landmark.LocationSourceType = LocationSourceType.CommonObject;
                    landmark.Scale = LandmarkScale;
                }
            );
}
