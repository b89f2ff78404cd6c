/*
 * Maps a score range to points, once with int bounds and once with float bounds.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

[OldLiveData(39900)]
public class RangeResultInfo
{
    [Key(1001)]
    public int FromScore;

    [Key(1002)]
    public int ToScore;

    [Key(1003)]
    public int GetPoint;
}

[OldLiveData(39901)]
public class RangeResultFloatInfo
{
    [Key(1001)]
    public float FromScore;

    [Key(1002)]
    public float ToScore;

    [Key(1003)]
    public int GetPoint;
}
