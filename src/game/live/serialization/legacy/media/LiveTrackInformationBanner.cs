/*
 * Describes an information banner track with its titles, a LiveTitleType and the calling user's
 * details as a nested object.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(305)]
public class LiveTrackInformationBanner : TrackInfo
{
    [Key(100)]
    public bool IsAcrive;

    [Key(101)]
    public LiveTitleType LiveType;

    [Key(102)]
    public string MainTitle;

    [Key(103)]
    public string SubTitle;

    /// <summary>
    /// Stays null until a caller assigns it, since nothing here creates one.
    /// </summary>
    [Key(104)]
    public InformationBannerUserInfo CallingUserInfo;
}

[OldLiveData(306)]
public enum LiveTitleType
{
    None = 0,
    Talk = 1,
    Game = 2,
    Letter = 3,
}

[OldLiveData(308)]
public class InformationBannerUserInfo
{
    [Key(100)]
    public string UserID;

    [Key(101)]
    public string UserName;

    [Key(102)]
    public string UserProfileIconPath;

    [Key(103)]
    public string SpeakerDesc;
}
