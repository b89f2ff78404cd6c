using Brevant.UI;

namespace Brevant;

/// <summary>The turning sign in place of a picture that still loads.</summary>
sealed class ImageLoadingSign(Picture picture, Transform parent)
{
    UIImageLoadingIndicator? m_LoadingIndicator;

    /// <summary>Above 0 the sign has this share of the picture's size.</summary>
    public float Scale { get; set; } = -1;
    public bool IsShown => m_LoadingIndicator.Exists();

    public void Start()
    {
        if (IsShown)
            return;
        var param = new UIImageLoadingIndicator.ParamIndicator();
        if (Scale > 0)
        {
            param.Scale = Scale;
            param.MaxSize = -1;
        }
        m_LoadingIndicator = UIImageLoadingIndicator.Create(parent, param);
        picture.Enabled = false;
    }

    public void End()
    {
        if (IsShown)
            m_LoadingIndicator!.Object.Destroy();
        m_LoadingIndicator = null;
        if (picture.Exists())
            picture.Enabled = true;
    }
}
