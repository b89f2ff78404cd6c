/*
 * Describes a ranking track with a title and a list of user cells.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(39800)]
public class GameRankingTrackInfo : TrackInfo
{
    [Key(100)]
    public string Title;

    [Key(101)]
    public List<GameRankingCellData> CellList;

    [Key(102)]
    public bool IsOverLimit;

    [Key(103)]
    public int TargetTrackID;

    /// <summary>
    /// A byte, so it can hold no index above 255 however long CellList grows.
    /// </summary>
    [Key(104)]
    public byte CellHeadIndex;
}

[OldLiveData(39801)]
public class GameRankingCellData
{
    [Key(101)]
    public string UserID;

    [Key(102)]
    public string UserName;

    [Key(103)]
    public string UserIconURL;
}
