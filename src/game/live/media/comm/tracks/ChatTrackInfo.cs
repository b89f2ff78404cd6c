/*
 * Declares three tracks, of which the first two add no fields to TrackInfo and differ only in
 * class and LiveData number.
 */
namespace Quorix.Pelloma.Media;

[LiveData(123)]
public class ChatTrackInfo : TrackInfo;

[LiveData(124)]
public class GiftNoticeTrackInfo : TrackInfo;

[LiveData(131)]
public class NoticeTrackInfo : TrackInfo
{
    [Key(100)]
    public bool IsActive;

    [Key(101)]
    public string Text;
}
