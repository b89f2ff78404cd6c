/*
 * Shows the name, description, amount and icon of one item in a dialog that can only be closed.
 * The subclass chooses the type of the cell data and implements Shown, through which OnOpen gets
 * the item and amount without knowing that type.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Shows one item from the bag.</summary>
public abstract class UIMapHeldItemConfirm<T> : AppStackableUI<UIMapHeldItemConfirm<T>.Param>
{
    public class Param : UIStacker.DefaultParam
    {
        public Param() => canHideAnimation = false;

        public IDispatcher Dispatcher;
        public IMapUIStacker UIStacker;

        /// <summary>The data of the cell that was touched.</summary>
        public T ItemParam;
    }

    Text m_NameText;
    Text m_DescriptionText;
    Text m_AmountText;
    ImageBundleHelper m_IconHelper;
    Button m_CancelButton;

    /// <summary>
    /// Called once by OnOpen, which reads the item without a check, so it must not be null.
    /// </summary>
    protected abstract (Item Item, int Amount) Shown(T param);

    protected override IEnumerator OnOpen(Param? param)
    {
        var (item, amount) = Shown(m_Param.ItemParam);
        m_NameText.Value = item.Name;
        m_DescriptionText.Value = item.Description;
        m_AmountText.Value = amount.ToString();
        m_IconHelper.Load(item.GetIconExternalPath(), "Icon");
        m_CancelButton.Clicked += Close;
        yield break;
    }

    void Close() => m_Param.UIStacker.Pop();

    protected override void OnBackKey() => Close();
}
