/*
 * Describes voice chat and call offer tracks, with a record per user and the peer record that
 * VoiceChatMediaData carries.
 */
namespace Quorix.Pelloma.Media.Old;

using Brevant.Live.Service.Old;

[OldLiveData(128)]
public class VoiceChatTrackInfo : TrackInfo
{
    [Key(100)]
    public VoiceChatUserInfo[] Users;

    [Key(101)]
    public string UserID;

    [Key(102)]
    public int PellomaID;

    [Key(103)]
    public string SpeakerDesc;
}

[OldLiveData(129)]
public class VoiceChatUserInfo
{
    [Key(100)]
    public string UserID;

    [Key(101)]
    public string UserName;

    [Key(102)]
    public string UserProfileIconPath;

    /// <summary>
    /// Uses the same enum as the Fruits and Penguin join commands, so changing its values affects
    /// those messages too.
    /// </summary>
    [Key(103)]
    public OneOnOneJoinStatus JoinStatus;
}

[OldLiveData(12800)]
public class VoiceChatPeer
{
    [Key(101)]
    public string ID;

    [Key(102)]
    public bool IsTalking;

    [Key(103)]
    public float Volume;
}

[OldLiveData(310)]
public class CallOfferTrackInfo : TrackInfo
{
    [Key(100)]
    public CallOfferState Status;
}

/// <summary>
/// Before is 0, so a call offer with no Status set reads as Before.
/// </summary>
[OldLiveData(311)]
public enum CallOfferState
{
    Before = 0,
    Offering = 1,
    After = 2,
}
