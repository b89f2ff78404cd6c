/*
 * Shows one entry of the storage, with a layout for looking at it and another for choosing how
 * many to sell. OnOpen fills in the texts and the picture, starts the count at 1 and shows the top
 * layout. The buttons change the count or the layout, or send an event. The dialog itself neither
 * places nor sells anything; that is left to the listener of the dispatcher.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Something out of storage: for the room, or to sell.</summary>
public class UIMyRoomStoreConfirm : AppStackableUI<UIMyRoomStoreConfirm.Param>
{
    public const string AssetPath = "UI/UIMyRoomStoreConfirm";

    public enum Event
    {
        /// <summary>With the piece to show on the turntable.</summary>
        Disp = 0,

        /// <summary>With the entry of the storage.</summary>
        Place = 1,

        /// <summary>With a `Result`.</summary>
        Sell = 2,
        Cancel = 3,
    }

    public enum Layout
    {
        Top = 0,
        Sell = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public UserMyRoomStorage Info;
        public MyRoomTheme[] ThemeList = [];
    }

    /// <summary>How many to sell.</summary>
    public class Result
    {
        public required UserMyRoomStorage Info;
        public int Amount;
    }

    Text m_NameText;
    Text m_CountText;
    Text m_PriceText;
    Control m_PlusButton;
    Control m_MinusButton;
    Control m_SellModeButton;
    SceneObject m_TopLayoutRoot;
    SceneObject m_SellLayoutRoot;
    Picture m_ObjectIconRoot;
    ImageBundleHelper m_IconHelper;
    Transform m_tagRoot;
    UIMyRoomObjectTagItem m_tagCell;

    int m_Count;

    protected override IEnumerator OnOpen(Param? param)
    {
        var info = m_Param.Info;
        m_NameText.Value = info.Name;
        m_SellModeButton.Interactable = info.IsSell;
        UIMyRoomObjectTagItem.CreateAll(m_Param.ThemeList, m_tagCell, m_tagRoot);
        // Only one of the two pictures is visible: the captured texture for an object, the loaded
        // icon for the rest.
        m_ObjectIconRoot.Object.ActiveSelf = info.IsObject;
        m_IconHelper.Object.ActiveSelf = !info.IsObject;
        if (info.IsObject)
        {
            // The texture comes from the UI manager, not from the entry; the Disp event tells the
            // listener which piece is to be seen.
            m_ObjectIconRoot.Texture = MyRoomUIManager.I.CaptureTexture;
            m_Param.Dispatcher.Dispatch(Event.Disp, info.Object);
        }
        else
            m_IconHelper.Load(info.AssetPath);
        UpdateCount(1);
        ChangeLayout(Layout.Top);
        yield break;
    }

    /// <summary>
    /// The one place where the count changes, so number, price and buttons agree. It doesn't limit
    /// the count: the range from 1 to Info.Amount is kept by the buttons' states. With an amount of
    /// 3, only plus works at 1, both at 2, and only minus at 3.
    /// </summary>
    void UpdateCount(int count)
    {
        m_Count = count;
        m_PlusButton.Interactable = count < m_Param.Info.Amount;
        m_MinusButton.Interactable = count > 1;
        m_CountText.Value = count.ToString();
        m_PriceText.Value = (count * MyRoomConstants.SellPrice).ToString();
    }

    void ChangeLayout(Layout layout)
    {
        m_TopLayoutRoot.ActiveSelf = layout == Layout.Top;
        m_SellLayoutRoot.ActiveSelf = layout == Layout.Sell;
    }

    public void OnClickPlus() => UpdateCount(m_Count + 1);

    public void OnClickMinus() => UpdateCount(m_Count - 1);

    /// <summary>Leads from selling back to the piece, and from there out.</summary>
    public void OnClickBack()
    {
        // The visible layout is itself the state; no field repeats it.
        if (m_TopLayoutRoot.ActiveSelf)
            OnClickCancel();
        else
            ChangeLayout(Layout.Top);
    }

    /// <summary>
    /// The count stays as it was when the player goes back and forth between the layouts.
    /// </summary>
    public void OnClickSellMode() => ChangeLayout(Layout.Sell);

    public void OnClickPlace() => m_Param.Dispatcher.Dispatch(Event.Place, m_Param.Info);

    public void OnClickSell() =>
        m_Param.Dispatcher.Dispatch(Event.Sell, new Result { Info = m_Param.Info, Amount = m_Count });

    public void OnClickCancel() => m_Param.Dispatcher.Dispatch(Event.Cancel);

    /// <summary>
    /// The back key also leaves selling first, and cancels only from the top layout.
    /// </summary>
    protected override void OnBackKey() => OnClickBack();
}
