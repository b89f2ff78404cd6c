/*
 * Shares a single string: the text of a mesh, or the address of a user icon or web image. The text
 * is read from the component before each sync, while an address is set by the caller and kept in
 * `SyncUrlHandler`. Received values go to the applier, and without one nothing is shown.
 */
using Quorix;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

// The handlers here share one record: an object with several of them shows the same on all.

/// <summary>The text of an object that has only one.</summary>
public sealed class SyncTextMeshHandler : SyncTrackHandlerBase<SyncTextValueData>
{
    Text? m_Mesh;
    ITextMeshApplier? m_Applier;

    public void SetApplier(ITextMeshApplier applier) => m_Applier = applier;

    protected override void OnBeforeSync()
    {
        // Looked up at the first sync, so a device that only receives needs just the applier.
        m_Mesh ??= Object.Get<Text>();
        if (m_Mesh.Exists())
            UpdateValue(new SyncTextValueData { Value = m_Mesh.Value });
    }

    protected override void OnReceive(SyncTextValueData data) => m_Applier?.Set(data.Value);
}

/// <summary>An address without the server, which each device completes.</summary>
public abstract class SyncUrlHandler : SyncTrackHandlerBase<SyncTextValueData>
{
    /// <summary>
    /// Both the address to send and the last one received: a replica that becomes master goes on
    /// sending what it was showing.
    /// </summary>
    string m_Url = "";

    protected abstract void Apply(string url);

    /// <summary>
    /// Only stores the address; `Apply` isn't called on the device that sets it.
    /// </summary>
    protected void SetTrimmedUrl(string url) => m_Url = url;

    protected override void OnBeforeSync() => UpdateValue(new SyncTextValueData { Value = m_Url });

    protected override void OnReceive(SyncTextValueData data)
    {
        // The same address comes with each sync, so only a change may reach the applier, or the
        // image would be set again and again.
        if (data.Value == m_Url)
            return;
        Apply(data.Value);
        m_Url = data.Value;
    }
}

/// <summary>
/// Trims user icon addresses before they are shared and hands received ones to the icon's applier.
/// </summary>
public sealed class SyncUserIconHandler : SyncUrlHandler
{
    IUserIconApplier? m_Applier;

    public void SetApplier(IUserIconApplier applier) => m_Applier = applier;

    public void SetUrl(string url) => SetTrimmedUrl(WebRequestImage.TrimUserIconUrl(url));

    protected override void Apply(string url) => m_Applier?.Set(url);
}

/// <summary>
/// Does the same for web images, with their own way of trimming.
/// </summary>
public sealed class SyncWebImageHandler : SyncUrlHandler
{
    IWebImageApplier? m_Applier;

    public void SetApplier(IWebImageApplier applier) => m_Applier = applier;

    public void SetUrl(string url) => SetTrimmedUrl(WebRequestImage.TrimWebImageUrl(url, ""));

    protected override void Apply(string url) => m_Applier?.Set(url);
}
