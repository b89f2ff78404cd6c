/*
 * Holds the data of a rock, paper, scissors round: its status, its settings and, when known, the
 * performer's hand.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Rock, paper, scissors against the performer.</summary>
[LiveData(40100)]
public class RpsServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public RpsStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public RpsRoundInfo RoundInfo;

    /// <summary>
    /// May be null. ShowResult then takes the result from the server's response instead of judging
    /// the hands itself.
    /// </summary>
    [Key(1004)]
    public RpsResultInfo ResultInfo;
}

[LiveData(40110)]
public enum RpsStatus
{
    None = 0,
    Prepared = 1,
    UserChoice = 2,
    HostChoice = 3,
    Result = 4,
    RankUp = 5,
    End = 6,
}

[LiveData(40120)]
public class RpsRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;
}

[LiveData(40130)]
public class RpsResultInfo
{
    /// <summary>
    /// Cast to LiveGameRpsHandType when the hands are judged.
    /// </summary>
    [Key(1001)]
    public int HandType;
}
