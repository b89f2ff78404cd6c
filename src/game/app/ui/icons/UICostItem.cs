/*
 * Shows what something costs next to how much of it the user owns, and colours the price by
 * whether it can be paid. Init keeps the cost, loads both icons from one path, draws once and
 * registers for user data. From then on Notify and Reset redraw through SetCost, until OnDestroyed
 * ends the registration.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A price beside what the user has of it. It follows the user's state.</summary>
public class UICostItem : Component, IUserDataSetListener
{
    const string IMPOSSIBLE_COLOR = "#B02A1F";
    const string PRICE_COLOR = "#168653";

    ImageBundleHelper m_CostIconHelper;
    ImageBundleHelper m_UserItemIconHelper;
#pragma warning disable CS0169 // content fills it, and the code needs it nowhere
    Image m_CostItemIcon;
    Image m_UserItemIcon;
#pragma warning restore CS0169
    Text m_CostItemAmount;
    Text m_UserItemAmount;

    /// <summary>Replaces the price when it costs no gold.</summary>
    SceneObject? m_CostItemAmountFreeObj;
    CommonItem? m_CostItem;

    public virtual void Init(CommonItem CostItem)
    {
        m_CostItem = CostItem;
        var path = CostItem.GetItemIconExternalPath();
        m_CostIconHelper.Load(path, "IconSmall");
        m_UserItemIconHelper.Load(path, "IconSmall");
        SetCost();
        if (UserManager.IsValid())
            UserManager.I.RegisterUserDataSetListener(this);
    }

    public void Reset() => SetCost();

    public bool IsExistCost() => m_CostItem is { Amount: > 0 };

    protected override void OnDestroyed()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    void IUserDataSetListener.InitializeNotify(UserDataSet? dataSet) { }

    void IUserDataSetListener.Notify(UserDataSet dataSet) => SetCost();

    void SetCost()
    {
        // Reset can come before Init has set a cost; then nothing is drawn.
        if (m_CostItem is null)
            return;
        // Types other than Item and Gold show 0 as owned. The colour below comes from
        // IsEnoughCost, not from this number.
        m_UserItemAmount.Value = (
            m_CostItem.Type switch
            {
                CommonItemType.Item => UserManager.I.GetItemAmount(m_CostItem.Id),
                CommonItemType.Gold => UserManager.I.GetCurrentTotalGoldCount(),
                _ => 0,
            }
        ).ToString();
        Color.TryParse(m_CostItem.IsEnoughCost() ? PRICE_COLOR : IMPOSSIBLE_COLOR, out var color);
        m_CostItemAmount.Color = color;
        m_CostItemAmount.Value = m_CostItem.Amount.ToString();
        if (!m_CostItemAmountFreeObj.Exists())
            return;
        // Only gold at 0 counts as free: an item with amount 0 still shows its number.
        var isFree = m_CostItem is { Type: CommonItemType.Gold, Amount: 0 };
        m_CostItemAmountFreeObj.ActiveSelf = isFree;
        m_CostItemAmount.Object.ActiveSelf = !isFree;
    }
}
