/*
 * Describes a title segment on its track: a status and a nested round info with two ids.
 * TitleRoundInfo can use key 1001 again because keys only have to differ within one object.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(40600)]
public class TitleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public TitleStatus Status;

    [Key(1002)]
    public TitleRoundInfo RoundInfo;
}

[OldLiveData(40610)]
public enum TitleStatus
{
    None = 0,
    Prepared = 1,
    Chat = 2,
    End = 3,
}

[OldLiveData(40620)]
public class TitleRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public int ThumbnailID;
}
