namespace Quorix.Pelloma.Media;

/// A packet of encoded sound.
[LiveData(201)]
public class AudioMediaData : MediaTrackData
{
    [Key(100)]
    public byte[] Data;

    [Key(104)]
    public bool LowBitrate;

    /// Copies the record. The copy shares its byte array.
    public AudioMediaData Clone() => (AudioMediaData)MemberwiseClone();
}

[LiveData(228)]
public class VoiceChatMediaData : MediaTrackData
{
    [Key(100)]
    public VoiceChatPeer[] Peers;
}
