using Brevant.Net;

namespace Brevant;

/// What an article costs besides coins: so many held of so many needed.
public class UIMyRoomMaterialItem : Component
{
    const string EnableColor = "#168653",
        DisableColor = "#B02A1F";

    Text m_CurrentText;
    ImageBundleHelper m_IconHelper;

    public void Initialize(ItemSet price)
    {
        var held = UserManager.I.GetItemAmount((int)price.ItemId);
        m_IconHelper.Load($"ItemIcon/{price.ItemId}", "IconSmall");
        m_CurrentText.Value =
            $"<color={(held < price.Amount ? DisableColor : EnableColor)}>{held}</color> / {price.Amount}";
    }
}
