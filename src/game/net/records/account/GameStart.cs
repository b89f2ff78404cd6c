/*
 * Holds the small data types used by the title and top responses and by notifications, with no
 * logic of their own.
 */
namespace Brevant.Net;

[Serializable]
public class Splash
{
    public string Name;
    public int Version;
    public string BgmId;
}

public enum TextureType
{
    /// <summary>
    /// Counting starts at 1, so an unset texture type is neither.
    /// </summary>
    Shiny = 1,
    Matte = 2,
}

[Serializable]
public class GeneralNotification
{
    public string GeneralNotificationId;
    public string Message;
}

/// <summary>A live of the opening.</summary>
[Serializable]
public class TutorialLiveDataSet
{
    public LiveDataSet LiveDataSet;
    public int StartTick;
    public int PellomaId;
}
