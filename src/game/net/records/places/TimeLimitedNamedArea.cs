/*
 * Carries a named area that is open until a set time, with a normal and a special boss side by
 * side. IsOpen compares the caller's clock with ExpiredAt, and TimeLeft builds its countdown text
 * on that answer. The other records are data for the event's totals, a boss's location and a boss
 * placed on the map.
 */
namespace Brevant.Net;

[Serializable]
public class TimeLimitedNamedArea
{
    public int TimeLimitedNamedAreaLocationId;
    public int TimeLimitedNamedAreaId;
    public int LiveId;
    public string[] MoveTalkAssetNames;
    public int GiftItemIdForNormalBoss;
    public int GiftItemIdForSpecialBoss;
    public LimitedEnemyLocation LimitedEnemyLocationForNormalBoss;
    public LimitedEnemyLocation LimitedEnemyLocationForSpecialBoss;
    public bool DefeatedFlagForNormalBoss;
    public bool DefeatedFlagForSpecialBoss;
    public DateTime ExpiredAt;
    public RankingUser[] RankingUsersForNormalBoss;
    public RankingUser[] RankingUsersForSpecialBoss;

    /// <summary>
    /// The end is exclusive: when now equals ExpiredAt, the area is already closed.
    /// </summary>
    public bool IsOpen(DateTime now) => ExpiredAt > now;

    /// <summary>The days that are left, and on the last one hours, minutes and seconds.</summary>
    public string TimeLeft(DateTime now)
    {
        // A closed area gives zero, since the format below would print a negative span without its
        // sign.
        var left = IsOpen(now) ? ExpiredAt - now : TimeSpan.Zero;
        // Days are cut, not rounded: 47 hours left shows 1 day, and 23 hours shows 23:00:00.
        return left.TotalDays >= 1 ? $"あと{left.Days}日" : left.ToString(@"hh\:mm\:ss");
    }

    /// <summary>
    /// Gives null for a null list or an index at or past its end; indexes count from 0.
    /// </summary>
    public string? GetMoveTalkAssetName(int index) =>
        index < MoveTalkAssetNames?.Length ? $"Tutorial/Scripts/LimitedDungeon/{MoveTalkAssetNames[index]}" : null;
}

[Serializable]
public class TimeLimitedNamedAreaEventInfo
{
    public int LiveId;
    public int TotalAmountForNormalBoss;
    public int TotalAmountForSpecialBoss;
    public NamedAreaCommon TimeLimitedNamedAreaForMiniMap;
    public bool UserSpecialBossFlag;
    public DateTime EndAt;
}

[Serializable]
public class LimitedEnemyLocation
{
    public int Index;
    public RemainingNumber RemainingNumber;
}

[Serializable]
public class RemainingNumber
{
    public int Remaining;
    public int Total;
}

/// <summary>A boss who stands somewhere in the country during a live.</summary>
[Serializable]
public class NationalwideEnemy : MapPlace, IMiniMapIconInfo
{
    public int LiveId;
    public int Id;
    public AreaType PrefectureCode;
    public DateTime ExpiredAt;
    public string HexCode;
    public Enemy Enemy;
    public LocationSourceType LocationSourceType;

    public string ID => Id.ToString();
    public string TypeName => "限定BOSS";
    public bool IsVisible => true;
    /// <summary>
    /// A constant, whatever the LocationSourceType field holds.
    /// </summary>
    public LocationSourceType SourceType => LocationSourceType.NationalwideEnemy;
}
