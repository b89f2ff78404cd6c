/*
 * Holds the data of the cheese game that travels with the live: one record with the state and
 * setup of a round, and one with the best viewers. KingdomUserListTrackPlayer receives the list
 * and passes it on when it changes, and KingdomUI sorts it and shows the places.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Each viewer carries cheese home through a field with enemies.</summary>
[LiveData(41600)]
public class KingdomServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public KingdomStatus Status;

    [Key(1003)]
    public KingdomSetupInfo SetupInfo;

    [Key(1004)]
    public int RoundSettingID;
}

[LiveData(41610)]
public enum KingdomStatus
{
    None = 0,
    Prepared = 1,
    Rule = 2,
    InGame = 3,
    Result = 4,
    RankUp = 5,
    End = 6,
    WaitRanking = 7,
}

[LiveData(41601)]
public class KingdomSetupInfo
{
    [Key(1001)]
    public byte AreaNum;

    [Key(1002)]
    public byte UserActionInterval;

    [Key(1003)]
    public byte AreaBreadth;

    [Key(1004)]
    public long IngameTime;

    [Key(1005)]
    public long IngameStartTick;
}

/// <summary>The best viewers of the round.</summary>
[LiveData(41661)]
public class KingdomUserList : MediaTrackData
{
    [Key(100)]
    public List<KingdomUserData> UserList;

    [Key(101)]
    public ushort UserNum;
}

[LiveData(41660)]
public class KingdomUserData
{
    [Key(1001)]
    public string UserName;

    /// <summary>
    /// A byte, so 255 is the highest value. KingdomUI ranks by it, and equal points share a place:
    /// 9, 7, 7, 4 give the places 1, 2, 2, 3.
    /// </summary>
    [Key(1002)]
    public byte Point;

    [Key(1003)]
    public string UserIconURL;
}
