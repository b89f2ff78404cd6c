/*
 * Shows received items in a dialog, with a shared base for the flow and two subclasses for the
 * layout. `OnOpen` prepares the gold effect and lets the subclass fill itself through `Show`;
 * `OnShow` then starts the effect from the `GoldPlace` the subclass names. Closing is left to the
 * caller's `OnBack`, for the button and the back key alike.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Shows what was received: one thing in large, or several in a list. Gold flies to the player's own and is counted up.</summary>
public abstract class UIPresentBoxReceiveDialog : AppStackableUI<UIPresentBoxReceiveDialog.Param>
{
    public class Param : UIStacker.DefaultParam
    {
        public CommonItem[] Items;
        public Action OnBack;

        /// <summary>The player's gold, including what was just received.</summary>
        public int CurrentGoldAmount;

        public Param() => canHideAnimation = canHideCallback = false;
    }

    UIReceiveStoneEffect m_UIReceiveStoneEffect;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_UIReceiveStoneEffect.Init();
        Show(m_Param.Items);
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        // The first gold item found sets the amount. As `CurrentGoldAmount` already includes it,
        // the count starts lower: with 1500 now and 200 received, it runs from 1300 to 1500.
        if (Array.Find(m_Param.Items, item => item.Type == CommonItemType.Gold) is { } gold)
            Stacker.Run(
                m_UIReceiveStoneEffect.StartReceive(
                    GoldPlace.Position,
                    m_Param.CurrentGoldAmount - gold.Amount,
                    m_Param.CurrentGoldAmount
                )
            );
        // `Stacker` runs the effect, so this ends without waiting for it.
        yield break;
    }

    /// <summary>Where the gold flies from.</summary>
    protected abstract Transform GoldPlace { get; }

    protected abstract void Show(CommonItem[] items);

    public void OnClickBack() => m_Param.OnBack();

    protected override void OnBackKey() => OnClickBack();
}

public class UIPresentBoxReceiveOnceDialog : UIPresentBoxReceiveDialog
{
    public const string AssetPath = "UI/UIPresentBoxReceiveOnceDialog";

    UIPresentBoxDialogItem m_Item;

    protected override Transform GoldPlace => m_Item.Transform;

    /// <summary>
    /// Needs at least one item; further ones are not shown.
    /// </summary>
    protected override void Show(CommonItem[] items) => m_Item.UpdateData(items[0]);
}

public class UIPresentBoxReceiveAllDialog : UIPresentBoxReceiveDialog
{
    public const string AssetPath = "UI/UIPresentBoxReceiveAllDialog";
    const float RowHeight = 108;

    /// <summary>The list is as high as its rows, until they need to scroll.</summary>
    Box m_List;
    Box m_Rows;
    UIPresentBoxDialogItem m_ItemTemplate;

    /// <summary>
    /// The gold flies from the list as a whole, not from the row that shows it.
    /// </summary>
    protected override Transform GoldPlace => m_Rows;

    protected override void Show(CommonItem[] items)
    {
        foreach (var item in items)
            m_ItemTemplate.Copy(m_Rows).UpdateData(item);
        // The height set beforehand is the upper limit. If that is 540, three rows shrink the list
        // to 324, while eight rows would need 864 and leave it at 540.
        m_List.Size = m_List.Size with { Y = Math.Min(m_List.Size.Y, items.Length * RowHeight) };
    }
}

/// <summary>
/// Shows one item with icon, name and amount, both as the single large one and as a row of the
/// list.
/// </summary>
public class UIPresentBoxDialogItem : Component
{
    ImageBundleHelper m_ItemIcon;
    Text m_ItemName;
    Text m_ItemAmount;

    public void UpdateData(CommonItem item)
    {
        m_ItemIcon.LoadItem(item);
        m_ItemName.Value = item.GetName();
        m_ItemAmount.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.AmountCrossFormat, item.Amount);
    }
}
