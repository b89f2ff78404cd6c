/*
 * Lets the player choose among the colours of an article and shows whether he can afford the
 * chosen one. OnOpen builds a cell for each colour and selects the first choice; later touches go
 * through SelectItem too, which refreshes price, materials and picture. The choice is kept in
 * m_info, which OnClickPlacement sends on. Furniture is shown through a shared capture texture
 * that the receiver of Event.Disp is asked to fill, while patterns just load an icon.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>An article in all its colours, and what it costs. Nothing is bought here: it is tried in the room first.</summary>
public class UIMyRoomConfirm : AppStackableUI<UIMyRoomConfirm.Param>
{
    public const string AssetPath = "UI/UIMyRoomConfirm";

    public enum Event
    {
        /// <summary>With the piece to show on the turntable.</summary>
        Disp = 0,

        /// <summary>With the article.</summary>
        Placement = 1,
        Close = 2,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>The same in several colours, and which of them is chosen at first.</summary>
        public List<MyRoomShopItem> ItemList;
        public int Index;
        public MyRoomTheme[] ThemeList = [];
    }

    Text m_nameText;
    Text m_priceText;
    Text m_itemCountText;
    Control m_placementButton;
    Transform m_toolRoot;
    Transform m_materialRoot;
    Picture m_objectIconRoot;
    ImageBundleHelper m_iconHelper;
    Transform m_objectRoot;
    Transform m_tagRoot;
    UIMyRoomObjectTagItem m_tagCell;
    UIMyRoomObjectIconItem m_objectCell;
    UIMyRoomMaterialItem m_collectCell;

    /// <summary>
    /// Cells stand in the order of ItemList, so a cell's Id is also the index of its article.
    /// </summary>
    readonly List<UIMyRoomObjectIconItem> m_objectItem = [];
    /// <summary>
    /// These two grow to the longest list of prices so far and are reused from colour to colour.
    /// </summary>
    readonly List<UIMyRoomMaterialItem> m_toolItem = [];
    readonly List<UIMyRoomMaterialItem> m_materialItem = [];

    [NonSerialized]
    Param m_param;

    [NonSerialized]
    MyRoomShopItem m_info;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_param = param!;
        // Tags are made once, as the themes hold for the article in whichever colour.
        UIMyRoomObjectTagItem.CreateAll(m_param.ThemeList, m_tagCell, m_tagRoot);
        for (var i = 0; i < m_param.ItemList.Count; i++)
        {
            m_objectItem.Add(m_objectCell.Copy(m_objectRoot));
            m_objectItem[i].Initialize(m_param.ItemList[i], i);
        }
        // Comes after the loop because SelectItem sets the focus on the cells. Index must lie
        // within ItemList.
        SelectItem(m_param.Index);
        yield break;
    }

    void SelectItem(int index)
    {
        m_info = m_param.ItemList[index];
        foreach (var item in m_objectItem)
            item.SetFocus(item.Id == index);
        // An article must have a coin price here; one without it would throw.
        var price = (int)m_info.GetCoinItem()!.Amount;
        var held = UserManager.I.GetCoinAmount();
        m_nameText.Value = m_info.Name;
        m_priceText.Value = price.ToString();
        m_priceText.Color = MyRoomConstants.PriceColor(held >= price);
        m_itemCountText.Value = held.ToString();
        // Coins and materials must both suffice. The price's colour tells about the coins alone.
        m_placementButton.Interactable = held >= price && UserManager.I.IsEnoughItem(m_info.GetMaterialItem());
        // Splits the materials into tools and the rest; an item missing from the master data
        // counts among the rest. A lookup gives an empty sequence for a missing key, so an article
        // without tools needs no special case.
        var isTool = m_info
            .GetMaterialItem()
            .ToLookup(price => MasterDataManager.I.FindItem((int)price.ItemId)?.Type == ItemType.OrnamentItemTool);
        ShowPrices([.. isTool[true]], m_toolItem, m_toolRoot);
        ShowPrices([.. isTool[false]], m_materialItem, m_materialRoot);
        m_objectIconRoot.Object.ActiveSelf = m_info.IsObject;
        m_iconHelper.Object.ActiveSelf = !m_info.IsObject;
        if (!m_info.IsObject)
        {
            m_iconHelper.Load(m_info.AssetPath);
            // Patterns have nothing for the turntable, so they leave before the event is sent.
            return;
        }
        m_objectIconRoot.Texture = MyRoomUIManager.I.CaptureTexture;
        // Sent at each selection, the one in OnOpen included, so the dispatcher must be ready
        // before this opens.
        m_param.Dispatcher.Dispatch(Event.Disp, m_info.Object);
    }

    /// <summary>Tools and materials have a frame each, which goes when it is empty.</summary>
    void ShowPrices(ItemSet[] prices, List<UIMyRoomMaterialItem> cells, Transform frame)
    {
        frame.Object.ActiveSelf = prices.Length > 0;
        // Cells are added but not removed. After three prices, an article with one reuses the
        // first cell and hides the other two.
        while (cells.Count < prices.Length)
            cells.Add(m_collectCell.Copy(frame));
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].Object.ActiveSelf = i < prices.Length;
            if (i < prices.Length)
                cells[i].Initialize(prices[i]);
        }
    }

    public void OnClickObjectItem(UIMyRoomObjectIconItem item) => SelectItem(item.Id);

    public void OnClickPlacement() => m_param.Dispatcher.Dispatch(Event.Placement, m_info);

    public void OnClickCancel() => m_param.Dispatcher.Dispatch(Event.Close);

    protected override void OnBackKey() => OnClickCancel();
}
