using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Bingo.</summary>
[LiveData(40000)]
public class BingoServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public BingoLotResult[] LotteryLog;

    [Key(1002)]
    public BingoStatus Status;

    [Key(1003)]
    public int BingoCount;
}

[LiveData(40003)]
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

/// <summary>A viewer's card. A cell with a second number is hit by either; the free cell has the number 0.</summary>
[LiveData(40001)]
public class BingoCard
{
    [Key(1001)]
    public byte[] Numbers;

    [Key(1002)]
    public byte[] ExtraNumbers1;

    [Key(1003)]
    public byte[] ExtraNumbers2;

    public int Size { get; private set; }
    public int[][] BingoLine { get; private set; } = [];

    public void CreateBingoLine()
    {
        Size = (int)Math.Sqrt(Numbers.Length);
        BingoLine = BingoLines.CreateBingoLine(Size);
    }

    /// <summary>Whether the cell is marked by the first `range` numbers.</summary>
    public bool IsMarked(BingoLotResult[] lots, int range, int index) =>
        Numbers[index] == 0
        || lots.Take(range).Any(lot => lot.Number == Numbers[index] || lot.Number == ExtraNumbers1[index]);

    /// <summary>Lines with exactly so many hit cells.</summary>
    public int LineMarkedCountCheck(BingoLotResult[] lots, int range, int lineCount) =>
        BingoLine.Count(line => line.Count(cell => IsMarked(lots, range, cell)) == lineCount);

    public int GetBingoCount(BingoLotResult[] lots, int range) => LineMarkedCountCheck(lots, range, Size);

    public int GetReachCount(BingoLotResult[] lots, int range) => LineMarkedCountCheck(lots, range, Size - 1);

    public bool IsBingo(BingoLotResult[] lots) => GetBingoCount(lots, lots.Length) > 0;

    /// <summary>True when the last number made the bingo.</summary>
    public bool IsFirstBingo(BingoLotResult[] lots) => GetBingoCount(lots, lots.Length - 1) == 0 && IsBingo(lots);

    public bool IsFirstReach(BingoLotResult[] lots) =>
        !IsBingo(lots) && GetReachCount(lots, lots.Length - 1) == 0 && GetReachCount(lots, lots.Length) > 0;
}

/// <summary>A number that was drawn.</summary>
[LiveData(40002)]
public class BingoLotResult
{
    [Key(1001)]
    public byte Sequence;

    [Key(1002)]
    public byte Number;
}
