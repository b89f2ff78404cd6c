using Brevant.Net;

namespace Brevant;

/// One colour of an article.
public class UIMyRoomObjectIconItem : Component
{
    SceneObject m_focusRoot;
    ImageBundleHelper m_iconHelper;

    /// The cell's place among the others.
    public int Id { get; private set; }

    public void Initialize(MyRoomShopItem item, int id)
    {
        Id = id;
        m_iconHelper.Load(item.AssetPath);
        SetFocus(false);
    }

    public void SetFocus(bool isFocused) => m_focusRoot.ActiveSelf = isFocused;
}
