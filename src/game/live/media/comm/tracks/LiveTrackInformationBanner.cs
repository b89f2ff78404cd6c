/*
 * Holds the state of one banner: a flag, a kind, two titles and the caller, whose id, name, icon
 * path and description sit in an object of their own.
 */
namespace Quorix.Pelloma.Media;

/// <summary>The band with the live's titles and the viewer who is on the line.</summary>
[LiveData(305)]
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
    /// Stays null until set, so a reader has to allow for a banner without a caller.
    /// </summary>
    [Key(104)]
    public InformationBannerUserInfo CallingUserInfo;
}

[LiveData(306)]
public enum LiveTitleType
{
    None = 0,
    Talk = 1,
    Game = 2,
    Letter = 3,
}

[LiveData(308)]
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
