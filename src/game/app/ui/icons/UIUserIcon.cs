using Brevant.Net;
using Brevant.UI;

namespace Brevant;

/// <summary>The user's own picture: a portrait of his robot, until he has put up another one.</summary>
public class UIUserIcon : UIUserBase
{
    Texture m_defaultImage;

    [NonSerialized]
    Picture? m_image;
    Texture? m_robot;
    Action? m_OnApplyIcon;

    public Action? OnApplyIcon
    {
        set => m_OnApplyIcon = value;
    }

    protected override void OnCreated() => m_image = Object.Get<Picture>();

    /// <summary>The robot is repainted in the garage, where none of his pictures is seen: each new sight of one shows him as he is.</summary>
    protected override void OnInitialize(User user)
    {
        if (string.IsNullOrEmpty(user.ProfileImageUrl))
            m_robot = Object.Get<RobotPortrait>()?.Take();
        base.OnInitialize(user);
    }

    protected override void OnNotify(User user) => ApplyIcon(user.IconTexture);

    public void ApplyIcon(Texture? texture)
    {
        m_image!.Texture = texture ?? m_robot ?? m_defaultImage;
        m_OnApplyIcon?.Invoke();
    }
}
