using Brevant.Live.Service;

namespace Quorix.Pelloma.Media;

/// <summary>The viewers who may speak with the performer.</summary>
[LiveData(128)]
public class VoiceChatTrackInfo : TrackInfo
{
    [Key(100)]
    public VoiceChatUserInfo[] Users;

    [Key(102)]
    public int PellomaID;

    [Key(103)]
    public string SpeakerDesc;
}

[LiveData(129)]
public class VoiceChatUserInfo
{
    [Key(100)]
    public string UserID;

    [Key(101)]
    public string UserName;

    [Key(102)]
    public string UserProfileIconPath;

    [Key(103)]
    public OneOnOneJoinStatus JoinStatus;
}

/// <summary>A participant of the voice chat, as it sounds at the moment.</summary>
[LiveData(12800)]
public class VoiceChatPeer
{
    [Key(101)]
    public string ID;

    [Key(102)]
    public bool IsTalking;

    [Key(103)]
    public float Volume;
}

/// <summary>The performer is looking for a viewer to talk to.</summary>
[LiveData(310)]
public class CallOfferTrackInfo : TrackInfo
{
    [Key(100)]
    public CallOfferState Status;
}

[LiveData(311)]
public enum CallOfferState
{
    Before = 0,
    Offering = 1,
    After = 2,
}
