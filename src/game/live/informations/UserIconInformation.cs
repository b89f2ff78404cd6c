using Brevant.Realtime;
using Quorix;

namespace Brevant.Share;

/// <summary>Shows a user's icon on an object.</summary>
public class UserIconInformation : Component, IInstrumentCustomData, IUserIconApplier
{
    public UIWebRequestImage? Icon;

    /// <summary>Called with false when the icon can't be loaded.</summary>
    public Action<bool>? OnLoad;
    SyncUserIconHandler? m_Handler;

    protected override void OnCreated()
    {
        if (!GameSync.IsValid || !Icon.Exists())
            return;
        m_Handler = Icon.Object.Add<SyncUserIconHandler>();
        m_Handler.SetApplier(this);
    }

    public void Set(string url)
    {
        m_Handler?.SetUrl(url);
        Icon?.DownloadAndApplyImage(
            WebRequestImage.RestoreUserIconUrl(url),
            () => OnLoad?.Invoke(true),
            () => OnLoad?.Invoke(false)
        );
    }
}
