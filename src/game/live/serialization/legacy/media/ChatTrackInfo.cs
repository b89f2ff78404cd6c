/*
 * Declares chat, gift notice and notice tracks, of which only the notice adds fields to TrackInfo.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(123)]
public class ChatTrackInfo : TrackInfo;

[OldLiveData(124)]
public class GiftNoticeTrackInfo : TrackInfo;

[OldLiveData(131)]
public class NoticeTrackInfo : TrackInfo
{
    [Key(100)]
    public bool IsActive;

    [Key(101)]
    public string Text;
}
