/*
 * Shows a material's icon and the user's amount of it, which the listener callbacks keep writing
 * into the text.
 */
using Brevant.Net;
using Brevant.UI;

namespace Brevant;

/// <summary>How much the user has of a material.</summary>
public class UIMaterialItem : UIUserItemBase
{
    Text m_CountText;
    ImageBundleHelper m_IconHelper;

    public void Initialize(UserItem item) => Initialize(item.ItemId);

    public void Initialize(int itemId)
    {
        // Unregisters while m_UserItemId still holds the former id, and registers again once the
        // new one is set.
        UnRegisterListener();
        m_IsSelfRegister = true;
        m_UserItemId = itemId;
        m_IconHelper.Load($"ItemIcon/{itemId}", "IconSmall");
        RegisterListener();
    }

    protected override void OnDestroyed() => UnRegisterListener();

    protected override void OnInitialize(UserItem? item) => OnNotify(item);

    protected override void OnNotify(UserItem? item) => m_CountText.Value = (item?.Amount ?? 0).ToString();
}
