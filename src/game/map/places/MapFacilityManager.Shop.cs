/*
 * Runs the shop of the facility the robot is in, from opening to closing. A click on the shop
 * requests the list of items, and the answer pushes the shop UI. A click on an item asks for
 * confirmation, and only a yes leads to OnBuyShopItem, which buys one piece. Closing pops the UI,
 * gives up the focus and then reports the quests cleared meanwhile.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// The counter: its keeper shows what there is today.
public partial class MapFacilityManager
{
    /// <summary>
    /// Grows with each purchase and is handed over only when the shop closes, so quests cleared by
    /// several purchases are reported together.
    /// </summary>
    readonly List<Quest> m_ClearedQuestList = [];

    [EventHandler(UIMapOverhead.Event.OnClickFacilityShop)]
    void OpenUIFacilityShop() =>
        MapNetworkFacilityListShopItems.Request(
            new MapNetworkFacilityListShopItemsParam
            {
                FacilityId = m_FacilityInfo.Data.FacilityId,
                OnSuccess = response =>
                    m_Map.UIManager.Push<UIMapFacilityShop>(
                        UIMapFacilityShop.AssetPath,
                        new UIMapFacilityShop.Param
                        {
                            Dispatcher = Dispatcher,
                            FacilityName = m_FacilityInfo.Data.Name,
                            ClerkComment = m_FacilityInfo.Data.Description,
                            Items = response.MapShopItems,
                        }
                    ),
            }
        );

    /// Asked first: coins are hard to come by.
    [EventHandler(UIMapFacilityShopItem.Event.ClickItem)]
    void OnClickEvent(UIMapFacilityShopItem article)
    {
        var item = article.Item;
        UIManager.I.OpenYesNoDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.ConfirmTitle),
            $"{item.Name}を、コイン{item.RequiredCoin:N0}枚で買いますか？",
            () => OnBuyShopItem(item)
        );
    }

    void OnBuyShopItem(MapShopItem item) =>
        MapNetworkFacilityBuyShopItem.Request(
            new MapNetworkFacilityBuyShopItemParam
            {
                MapShopItemID = (int)item.Id,
                Amount = 1,
                OnSuccess = response =>
                {
                    m_ClearedQuestList.AddRange(response.ClearedQuests ?? []);
                    SoundManager.I.PlaySe(SoundId.SE.MapPurchaseItem);
                    // The clerk may be absent; sound and CompleteBuy don't depend on it.
                    if (m_Clerk.Exists())
                        m_Clerk.Play("Reaction");
                    Dispatcher.Dispatch(Event.CompleteBuy, null);
                },
            }
        );

    [EventHandler(UIMapFacilityShop.Event.Close)]
    void FacilityShopClose()
    {
        m_Map.UIManager.Pop();
        Dispatcher.Dispatch(Event.UnFocus, (int)m_FacilityInfo.Data.FacilityType);
        if (m_ClearedQuestList.Count == 0)
            return;
        // Sent as a copy, because the list is emptied right afterwards and would take the quests
        // from a receiver that keeps them.
        Dispatcher.Dispatch(Event.OnCloseFacilityShop, m_ClearedQuestList.ToArray());
        m_ClearedQuestList.Clear();
    }
}
