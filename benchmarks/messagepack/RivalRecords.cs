/*
 * Holds the chat and pose records that MessagePack-CSharp serializes in the live data benchmark.
 * Each comes in two forms with the same fields: the Named classes are written as maps keyed by
 * field name, the Numbered ones as arrays in which the key is the index. LiveDataBenchmark fills
 * both with equal values, so a field added to one form belongs in the other as well.
 */
using MessagePack;

namespace Benchmarks;

// The same records twice, since MessagePack-CSharp takes from a class whether its keys are names or numbers.

[MessagePackObject(true)]
public class NamedChat
{
    public int Seq;
    public long Revision,
        Tick;
    public int TrackID;
    public List<NamedLine> ChatList = null!;
}

/// <summary>
/// Fields that the benchmark leaves unset are still written, with their names and default values,
/// and so count in the size and the time.
/// </summary>
[MessagePackObject(true)]
public class NamedLine
{
    public int ID;
    public string? Name,
        Message;
    public int Level;
    public sbyte RankingPlateType;
    public int RankingPlateID,
        RankingPlateRank;
    public string? RankingPlatePath,
        RankingPlateColor;
    public bool RankingPlateIsVisibleRank;
    public string? UserID;
}

[MessagePackObject(true)]
public class NamedPose
{
    public int Seq;
    public long Revision,
        Tick;
    public int TrackID;
    public NamedHalfs BodyPosition = null!,
        BodyRotation = null!;
    public ushort[] Muscles = null!;
}

/// <summary>
/// Serves both position and rotation, as raw bits of half floats. A position leaves W1 at 0, which
/// is written all the same.
/// </summary>
[MessagePackObject(true)]
public class NamedHalfs
{
    public ushort X1,
        Y1,
        Z1,
        W1;
}

/// <summary>
/// Keys run from 0 without gaps, because MessagePack-CSharp would fill a skipped index with nil and
/// make the array longer.
/// </summary>
[MessagePackObject]
public class NumberedChat
{
    [Key(0)]
    public int Seq;

    [Key(1)]
    public long Revision;

    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;

    [Key(4)]
    public List<NumberedLine> ChatList = null!;
}

[MessagePackObject]
public class NumberedLine
{
    [Key(0)]
    public int ID;

    [Key(1)]
    public string? Name;

    [Key(2)]
    public string? Message;

    [Key(3)]
    public int Level;

    [Key(4)]
    public sbyte RankingPlateType;

    [Key(5)]
    public int RankingPlateID;

    [Key(6)]
    public int RankingPlateRank;

    [Key(7)]
    public string? RankingPlatePath;

    [Key(8)]
    public string? RankingPlateColor;

    [Key(9)]
    public bool RankingPlateIsVisibleRank;

    [Key(10)]
    public string? UserID;
}

/// <summary>
/// The keys follow the field order of NamedPose, so both forms write their values in the same
/// sequence.
/// </summary>
[MessagePackObject]
public class NumberedPose
{
    [Key(0)]
    public int Seq;

    [Key(1)]
    public long Revision;

    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;

    [Key(4)]
    public NumberedHalfs BodyPosition = null!;

    [Key(5)]
    public NumberedHalfs BodyRotation = null!;

    [Key(6)]
    public ushort[] Muscles = null!;
}

[MessagePackObject]
public class NumberedHalfs
{
    [Key(0)]
    public ushort X1;

    [Key(1)]
    public ushort Y1;

    [Key(2)]
    public ushort Z1;

    [Key(3)]
    public ushort W1;
}
