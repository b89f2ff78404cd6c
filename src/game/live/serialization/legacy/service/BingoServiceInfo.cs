/*
 * Describes a bingo game's state: its status, the log of drawn numbers and a bingo count, with the
 * card as a separate type.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(40000)]
public class BingoServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public BingoLotResult[] LotteryLog;

    [Key(1002)]
    public BingoStatus Status;

    [Key(1003)]
    public int BingoCount;
}

/// <summary>
/// Rule is 6, above End at 5, so a test such as Status &gt;= End would also match Rule.
/// </summary>
[OldLiveData(40003)]
public enum BingoStatus
{
    None = 0,
    Prepared = 1,
    LotNumber = 2,
    LotResult = 3,
    Lotting = 4,
    End = 5,
    Rule = 6,
}

[OldLiveData(40001)]
public class BingoCard
{
    [Key(1001)]
    public byte[] Numbers;

    [Key(1002)]
    public byte[] ExtraNumbers1;

    [Key(1003)]
    public byte[] ExtraNumbers2;
}

[OldLiveData(40002)]
public class BingoLotResult
{
    [Key(1001)]
    public byte Sequence;

    [Key(1002)]
    public byte Number;
}
