namespace Quorix.Pelloma.Media;

/// <summary>A packet of encoded sound.</summary>
[LiveData(201)]
public class AudioMediaData : MediaTrackData
{
    [Key(100)]
    public byte[] Data;

    [Key(104)]
    public bool LowBitrate;

    /// <summary>Copies the record. The copy shares its byte array.</summary>
    public AudioMediaData Clone() => (AudioMediaData)MemberwiseClone();
}

[LiveData(228)]
public class VoiceChatMediaData : MediaTrackData
{
    [Key(100)]
    public VoiceChatPeer[] Peers;
}
