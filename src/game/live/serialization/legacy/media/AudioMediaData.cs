/*
 * Carries audio buffers and voice chat peer states as media records, adding keys from 100 up to
 * the base's 0 to 3.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(201)]
public class AudioMediaData : MediaTrackData
{
    [Key(100)]
    public byte[] Data;

    [Key(101)]
    public byte[] RecordTime;

    [Key(102)]
    public byte[] Previous;

    [Key(103)]
    public long PreviousTick;

    [Key(104)]
    public bool LowBitrate;
}

[OldLiveData(228)]
public class VoiceChatMediaData : MediaTrackData
{
    [Key(100)]
    public VoiceChatPeer[] Peers;
}
