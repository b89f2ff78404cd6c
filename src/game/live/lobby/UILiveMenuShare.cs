/*
 * Writes the texture of the share image to a PNG in the cache folder, copies the live's share
 * message and passes both to the share utility. A click does nothing until Init has supplied a
 * live and the image is active with a texture.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Shares a live with its picture.</summary>
public class UILiveMenuShare : Component
{
    Button m_ShareButton;
    Image m_ShareImage;

    [NonSerialized]
    LiveForUser? m_TargetLive;

    [NonSerialized]
    AppShareUtility m_shareUtility;

    protected override void OnCreated()
    {
        m_shareUtility = Object.GetOrAdd<AppShareUtility>();
        m_ShareButton.Clicked += OnClickShare;
    }

    public void Init(LiveForUser live, IDispatcher dispatcher) => m_TargetLive = live;

    void OnClickShare()
    {
        if (m_TargetLive is null || m_ShareImage is not { Object.Active: true, Sprite.Texture: { } texture })
            return;
        // The quotes keep the prefix literal inside the date format, and dots instead of colons
        // keep the name valid on file systems that forbid colons.
        var path = Path.Combine(
            Device.CacheFolder,
            DateTime.Now.ToString("'LiveMenuShare 'yyyy-MM-dd HH.mm.ss") + ".png"
        );
        File.WriteAllBytes(path, texture.ToPng());
        UrlUtil.DoAction("copy:" + m_TargetLive.ShareMsgLiveMenu);
        m_shareUtility.SetDefaultFacebookUsingOption();
        m_shareUtility.SetTag("");
        m_shareUtility.Share(m_TargetLive.ShareMsgLiveMenu, "", path);
    }
}
