using Brevant.Net;
using Brevant.UI;

namespace Brevant;

/// <summary>The user's own picture.</summary>
public class UIUserIcon : UIUserBase
{
    Texture m_defaultImage;

    [NonSerialized]
    Picture? m_image;
    Action? m_OnApplyIcon;

    public Action? OnApplyIcon
    {
        set => m_OnApplyIcon = value;
    }

    protected override void OnCreated() => m_image = Object.Get<Picture>();

    protected override void OnNotify(User user) => ApplyIcon(user.IconTexture);

    public void ApplyIcon(Texture? texture)
    {
        m_image!.Texture = texture ?? m_defaultImage;
        m_OnApplyIcon?.Invoke();
    }
}
