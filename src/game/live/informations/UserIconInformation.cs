using Quorix;

namespace Brevant.Share;

/// Shows a user's icon on a thing.
public class UserIconInformation : Component, IInstrumentCustomData
{
    public UIWebRequestImage? Icon;

    /// False when it can't be had.
    public Action<bool>? OnLoad;

    public void Set(string url) =>
        Icon?.DownloadAndApplyImage(
            WebRequestImage.RestoreUserIconUrl(url),
            () => OnLoad?.Invoke(true),
            () => OnLoad?.Invoke(false)
        );
}
