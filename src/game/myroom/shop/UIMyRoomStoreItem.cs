/*
 * Fills a cell of the storage list, drawing picture and category with the static helpers of
 * UIMyRoomShopItem.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Something in storage, and how many of it.</summary>
public class UIMyRoomStoreItem : UIListAnimationItemCommon<UIMyRoomStoreItem.Param>
{
    public class Param : BaseParam
    {
        public required UserMyRoomStorage Data;
    }

    Text m_amountLabel;
    ImageBundleHelper m_iconHelper;
    ImageBundleHelper m_categoryHelper;
    SceneObject m_newObject;

    public UserMyRoomStorage Data => m_Param.Data;

    public override bool UpdateData(Param param)
    {
        // Data reads m_Param, so the base must take the new param first.
        base.UpdateData(param);
        m_amountLabel.Value = Data.Amount.ToString();
        m_newObject.ActiveSelf = Data.IsNewBadge;
        UIMyRoomShopItem.ShowPicture(m_iconHelper, Data);
        UIMyRoomShopItem.ShowCategory(m_categoryHelper, Data);
        return false;
    }

    /// <summary>
    /// Hides only the mark. Data.IsNewBadge stays, and UpdateData reads it again.
    /// </summary>
    public void DisableNewBadge() => m_newObject.ActiveSelf = false;
}
