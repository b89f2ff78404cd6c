/*
 * Wraps a `ShareUtility` that it adds to its own object when created and removes when destroyed,
 * so the other methods work only between those two moments.
 */
using Quorix.Plugins;

namespace Brevant;

/// <summary>Shares a text, a link and a picture, the picture first.</summary>
public class AppShareUtility : Component
{
    ShareUtility m_Impl;

    protected override void OnCreated() => m_Impl = Object.Add<ShareUtility>();

    protected override void OnDestroyed()
    {
        // The helper sits on the same object and may already be gone when that object is
        // destroyed.
        if (m_Impl.Exists())
            m_Impl.RemoveSelf();
    }

    /// <summary>
    /// Sets all four options, so that only the picture is left on, whatever was chosen before.
    /// </summary>
    public void SetDefaultFacebookUsingOption()
    {
        m_Impl.SetFacebookUsingOption(ShareUtility.FacebookOption.Image, true);
        m_Impl.SetFacebookUsingOption(ShareUtility.FacebookOption.Text, false);
        m_Impl.SetFacebookUsingOption(ShareUtility.FacebookOption.Tag, false);
        m_Impl.SetFacebookUsingOption(ShareUtility.FacebookOption.URL, false);
    }

    public void SetTag(string tag) => m_Impl.SetTag(tag);

    public void Share(string message, string url, string imagePath) => m_Impl.Share(message, url, imagePath);
}
