using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A part of another track's board of ranks. The first part brings the title.</summary>
[LiveData(39800)]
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

    [Key(104)]
    public byte CellHeadIndex;
}

[LiveData(39801)]
public class GameRankingCellData
{
    [Key(102)]
    public string UserName;

    [Key(103)]
    public string UserIconURL;
}
