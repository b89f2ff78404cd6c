/*
 * Draws one cell of a list from a Param that holds either an item in the bag or one on the ground,
 * and passes taps back to the list. UpdateData works out everything visible from the Param, so the
 * cell keeps no selection of its own: it asks CheckSelectedFunc when drawn and takes the answer of
 * OnClick when tapped. UIMapItemList builds these Params and hands the same objects to the trash
 * confirmation.
 */
using Brevant;
using Brevant.Net;

/// <summary>A cell of the bag with an item to use.</summary>
public class UIMapConsumeItem : UIListAnimationItemCommon<UIMapConsumeItem.Param>
{
    public class Param : BaseParam
    {
        /// <summary>Exactly one of these two is set: the first for an item in the bag, the second for one on the ground.</summary>
        public UserConsumableItem? UserConsumableItem;
        public UIMapItemList.UnacquiredDropConsumeItem? UnacquiredDropConsumeItem;

        /// <summary>Both return whether the item is selected now.</summary>
        public Func<UIMapConsumeItem, bool> OnClick,
            CheckSelectedFunc;
        public bool CanFishing;
        public UIMapItemList.Type Type;

        /// <summary>
        /// A held item uses its own master, or else a lookup by its id. The result is null when
        /// neither item is set or the lookup finds nothing.
        /// </summary>
        public ConsumableItem? Master =>
            UserConsumableItem is null
                ? UnacquiredDropConsumeItem?.ConsumableItem
                : UserConsumableItem.ConsumableItem
                    ?? MasterDataManager.I.FindConsumableItem(UserConsumableItem.ConsumableItemId);
    }

    const int FirstViewItemCount = 18;
    const int TutorialItemId = 4000002;
    const string TutorialBtnName = "Tutorial_Focus_EnergyItem";

    ImageBundleHelper m_IconHelper;
    Text m_NameText;
    SceneObject m_SelectedFrame;
    SceneObject m_FishingIcon;
    SceneObject m_NewBadge;
    UIMapItemDurability m_Durability;
    /// <summary>
    /// Made the first time this cell shows the tutorial item, then kept and switched on or off.
    /// </summary>
    SceneObject? m_TutorialTarget;

    public Param Data => m_Param;
    public UserConsumableItem? UserConsumableItem => m_Param.UserConsumableItem;

    public static bool IsTutorialItem(UserConsumableItem item) =>
        item is { ConsumableItemType: ConsumableItemType.Map, ConsumableItemId: TutorialItemId };

    protected override int FirstViewCount => FirstViewItemCount;

    public override bool UpdateData(Param param)
    {
        base.UpdateData(param);
        // Without a master there is nothing to draw, so the steps below are skipped.
        if (param.Master is not { } master)
            return false;
        var isList = param.Type == UIMapItemList.Type.ItemList;
        var isRod = master.ItemEffectType == (int)ItemEffectType.Fishing;
        m_NameText.Value = master.Name;
        m_IconHelper.Load($"ConsumableItemIcon/{master.ConsumableItemId}", "IconSmall");
        m_FishingIcon.ActiveSelf = isList && isRod && param.CanFishing;
        m_NewBadge.ActiveSelf = isList && UserConsumableItem?.IsNew == true;
        // The frame belongs to the overflow list alone; in the plain list CheckSelectedFunc isn't
        // even called.
        m_SelectedFrame.ActiveSelf = !isList && param.CheckSelectedFunc(this);
        // An item on the ground has no user data and counts as usable, so a rod there shows its
        // durability too.
        var isUsable = UserConsumableItem?.CanUsed ?? true;
        m_Durability.Object.ActiveSelf = isRod && isUsable;
        // A rod on the ground is shown unused: with a UsageNum of 5 in the master, five of five
        // segments are lit.
        if (isRod && isUsable)
            m_Durability.Setup(master, UserConsumableItem?.UsageNum ?? master.UsageNum);
        SetTutorialTarget();
        return false;
    }

    /// <summary>Marks the item to which the tutorial points.</summary>
    void SetTutorialTarget()
    {
        var isTarget = UserConsumableItem is { } held && IsTutorialItem(held);
        if (isTarget && m_TutorialTarget is null)
            m_TutorialTarget = new SceneObject(TutorialBtnName, Object) { Tag = "Target" };
        m_TutorialTarget?.ActiveSelf = isTarget;
    }

    /// <summary>
    /// In the plain list OnClick opens the detail and returns false, so the frame stays off.
    /// </summary>
    public void OnClickItem() => m_SelectedFrame.ActiveSelf = m_Param.OnClick(this);

    /// <summary>
    /// Hides the badge of this cell only; the list clears the IsNew flag of the item itself.
    /// </summary>
    public void OnOpenDetail() => m_NewBadge.ActiveSelf = false;
}
