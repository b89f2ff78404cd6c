/*
 * Holds what the live tells about a title card: the status selects the step in TitleService, and
 * the round info supplies the number that TitleUI writes on the card.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A title card between two games.</summary>
[LiveData(40600)]
public class TitleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public TitleStatus Status;

    [Key(1002)]
    public TitleRoundInfo RoundInfo;
}

[LiveData(40610)]
public enum TitleStatus
{
    None = 0,
    Prepared = 1,
    Chat = 2,
    End = 3,
}

[LiveData(40620)]
public class TitleRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public int ThumbnailID;
}
