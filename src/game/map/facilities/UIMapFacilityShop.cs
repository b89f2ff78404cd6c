/*
 * Lists a shop's goods by copying the template row once for each MapShopItem in the param. The
 * rows and the screen share the param's dispatcher: a row sends its clicks there, the screen sends
 * Close, and the news of a finished purchase comes back the same way. Derived screens change the
 * texts and the way of closing by overriding small methods.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The list of what a shop in the town sells today.</summary>
public class UIMapFacilityShop : UIListAnimationCommon<UIMapFacilityShop.Param>
{
    public const string AssetPath = "UI/UIMapFacilityShop";

    public enum Event
    {
        /// <summary>With true when the player leaves the counter too.</summary>
        Close = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public string FacilityName = "",
            ClerkComment = "";
        public MapShopItem[] MapShopItems = [];
        public FacilityType FacilityType;
    }

    Text m_NameText;
    Text m_CommentText;
    SceneObject m_ChipRoot;
    SceneObject m_Rows;
    UIMapFacilityShopItem m_Row;

    readonly List<UIMapFacilityShopItem> m_ShopItemList = [];

    protected IDispatcher Dispatcher => m_Param.Dispatcher;

    protected override IEnumerator OnOpen(Param? param)
    {
        // Dispatcher has no default, so the opener must set it in the param.
        Dispatcher.Bind(this);
        m_NameText.Value = TitleOf(m_Param);
        m_CommentText.Value = CommentOf(m_Param);
        m_ChipRoot.ActiveSelf = m_Param.FacilityType == FacilityType.Casino;
        foreach (var item in m_Param.MapShopItems)
        {
            var row = m_Row.Copy(m_Rows);
            row.Setup(item, Dispatcher);
            m_ShopItemList.Add(row);
        }
        yield return base.OnOpen(param);
    }

    protected virtual string TitleOf(Param param) => param.FacilityName;

    protected virtual string CommentOf(Param param) => param.ClerkComment;

    /// <summary>
    /// A purchase touches more than the row it came from: the coins spent can turn the other prices
    /// red, so all rows are refreshed.
    /// </summary>
    [EventHandler(MapFacilityManager.Event.CompleteBuy)]
    void CompleteBuy()
    {
        foreach (var item in m_ShopItemList)
            item.Refresh();
    }

    /// <summary>
    /// The close button and the back key both end here, so an override changes both.
    /// </summary>
    protected virtual void OnPushClose() => Dispatcher.Dispatch(Event.Close, true);

    public void OnClickClose() => OnPushClose();

    protected override void OnBackKey() => OnPushClose();
}
