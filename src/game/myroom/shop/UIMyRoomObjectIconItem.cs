using Brevant.Net;

namespace Brevant;

/// <summary>One colour of an article.</summary>
public class UIMyRoomObjectIconItem : Component
{
    SceneObject m_focusRoot;
    ImageBundleHelper m_iconHelper;

    /// <summary>The cell's place among the others.</summary>
    public int Id { get; private set; }

    public void Initialize(MyRoomShopItem item, int id)
    {
        Id = id;
        m_iconHelper.Load(item.AssetPath);
        SetFocus(false);
    }

    public void SetFocus(bool isFocused) => m_focusRoot.ActiveSelf = isFocused;
}
