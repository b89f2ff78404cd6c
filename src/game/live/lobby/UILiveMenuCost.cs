/*
 * Shows a live's cost in one of three forms: watchable, free or an amount. Set chooses the form
 * and stores the item, and OnNotify colours the amount again whenever the user's data change, so a
 * balance that has grown is seen without another Set.
 */
using Brevant.Net;
using Brevant.UI;

namespace Brevant;

/// <summary>Shows the price of a live, in red while the user can't pay it.</summary>
public class UILiveMenuCost : UIUserDataSetBase
{
    ImageBundleHelper m_IconHelper;
    Text m_Amount;
    SceneObject m_CanWatchObject;
    SceneObject m_FreeObject;
    Color m_CostColor = Color.White,
        m_NotEnoughCostColor = Color.White;

    /// <summary>
    /// Null until the first Set. A notification that arrives earlier finds nothing to show, and
    /// SetAmount returns.
    /// </summary>
    [NonSerialized]
    CommonItem? m_CostItem;

    public void Set(CommonItem costItem, bool isPurchased)
    {
        m_CostItem = costItem;
        // Just one of the three objects below is active. A purchase comes first: a bought live
        // shows as watchable, even if it was free.
        var isFree = costItem is { Type: CommonItemType.Gold, Amount: 0 };
        Object.ActiveSelf = true;
        m_CanWatchObject.ActiveSelf = isPurchased;
        m_FreeObject.ActiveSelf = isFree && !isPurchased;
        m_Amount.Object.ActiveSelf = !isFree && !isPurchased;
        m_IconHelper.Load(costItem.GetItemIconExternalPath(), "IconSmall");
        SetAmount();
    }

    protected override void OnNotify(UserDataSet dataSet) => SetAmount();

    void SetAmount()
    {
        if (m_CostItem is null)
            return;
        m_Amount.Value = m_CostItem.Amount.ToString();
        m_Amount.Color = m_CostItem.IsEnoughCost() ? m_CostColor : m_NotEnoughCostColor;
    }
}
