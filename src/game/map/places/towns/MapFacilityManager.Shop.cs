/*
 * Runs a visit to the counter, from the tap on the prompt until the camera is released.
 * `OpenUIFacilityShop` turns the camera to the shopkeeper and chooses a page, and `OpenShop`
 * requests the goods and pushes that page once they arrive. A tap on an article pushes a confirm
 * page, whose purchase ends in `EndBuy` with the list still beneath. Closing the list goes through
 * `LeaveGoods` to `LeaveCounter`, which undoes what `FocusClerk` did. The steps share
 * `m_FacilityInfo`, set on the way into the facility.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// The counter of a facility, and what is sold there.
public partial class MapFacilityManager
{
    /// <summary>
    /// `ConfirmPath` is a format that `OnClickEvent` fills in: "Garage" gives
    /// "UI/UIMapFacilityShopGarageItemConfirm".
    /// </summary>
    const string PATH_HOME_CENTER_UI = "UI/UIMapFacilityShopHomeCenter",
        PATH_GARAGE_UI = "UI/UIMapFacilityShopGarage",
        PATH_GENERAL_STORE_UI = "UI/UIMapFacilityGeneralStore",
        ConfirmPath = "UI/UIMapFacilityShop{0}ItemConfirm";

    [EventHandler(UIMapOverhead.Event.OnClickFacilityShop)]
    void OpenUIFacilityShop()
    {
        FocusClerk();
        // The post office opens its letter desk first and gets the list of goods as a callback. It
        // also gets `LeaveCounter`, because closing the goods there doesn't release the camera.
        if (m_FacilityInfo.Data.FacilityType == FacilityType.Casino)
            OpenUICasinoShop();
        else if (m_FacilityInfo.Data.FacilityType == FacilityType.PostOffice)
            LetterDesk.Open(
                m_Map.UIManager,
                Dispatcher,
                m_FacilityInfo.Data.Name,
                isPostBox: false,
                LeaveCounter,
                OpenUIGoods
            );
        else
            OpenUIGoods();
    }

    /// <summary>
    /// Must follow each `FocusClerk`, or the objects hidden around the camera stay switched off.
    /// The zone reports the robot only when it steps in, and the robot still stands there, so
    /// `TellNearShop` brings the prompt back without a new entry.
    /// </summary>
    void LeaveCounter()
    {
        ShowAroundObjects();
        Dispatcher.Dispatch(Event.UnFocus, (int)m_FacilityInfo.Data.FacilityType);
        TellNearShop();
        Dispatcher.Dispatch(Event.OnCloseFacilityShop);
    }

    void OpenUIGoods() =>
        OpenShop<UIMapFacilityShop>(
            m_FacilityInfo.Data.FacilityType switch
            {
                FacilityType.HomeCenter => PATH_HOME_CENTER_UI,
                FacilityType.Garage => PATH_GARAGE_UI,
                FacilityType.VarietyStore => PATH_GENERAL_STORE_UI,
                _ => UIMapFacilityShop.AssetPath,
            },
            new UIMapFacilityShop.Param(),
            _ => true
        );

    /// <summary>
    /// The casino's list is split by group number: this page leaves the chip group out, and
    /// `OpenChips` shows nothing but that group. Both pages filter the same response, so an article
    /// appears on exactly one side.
    /// </summary>
    void OpenUICasinoShop() =>
        OpenShop<UIMapFacilityShopCasino>(UIMapFacilityShopCasino.AssetPath, new UIMapFacilityShop.Param(), item =>
            item.GroupNo != UIMapFacilityShopCasino.CHIP_GROUP_NO
        );

    [EventHandler(UIMapFacilityShopCasinoChip.ChipEvent.OpenUI)]
    void OpenUICasinoChipShop() => OpenChips<UIMapFacilityShopCasinoChip>(UIMapFacilityShopCasinoChip.AssetPath);

    [EventHandler(UIMapFacilityShopCasinoInGame.InGameEvent.OpenUI)]
    void OpenUICasinoInGameShop() => OpenChips<UIMapFacilityShopCasinoInGame>(UIMapFacilityShopCasinoInGame.AssetPath);

    void OpenChips<T>(string path)
        where T : UIMapFacilityShop =>
        OpenShop<T>(path, new UIMapFacilityShopCasinoChip.CasinoChipParam(), item =>
            item.GroupNo == UIMapFacilityShopCasino.CHIP_GROUP_NO
        );

    /// <summary>Starts the game at the machine or the table beside the counter.</summary>
    [EventHandler(UIMapOverhead.Event.OnClickMiniGameStart)]
    void OpenUIMiniGame() =>
        Dispatcher.Dispatch(
            MapMiniGameManager.ReceiveEvent.GameSelect,
            new MapMiniGameManager.MiniGameParam
            {
                City = m_FacilityInfo.IncludeData,
                MiniGameType =
                    m_FacilityInfo.Data.FacilityType == FacilityType.Casino
                        ? MapMiniGameManager.MiniGameType.Casino
                        : MapMiniGameManager.MiniGameType.Race,
            }
        );

    /// <summary>Shows the prompt for the counter, or in the game centre the one for the machine, with its price.</summary>
    void TellNearShop()
    {
        var type = m_FacilityInfo.Data.FacilityType;
        // The game centre's prompt needs the price and whether the player can pay it, so it has an
        // event of its own. Other types send just their number.
        if (type != FacilityType.GameCenter)
        {
            Dispatcher.Dispatch(Event.NearShop, (int)type);
            return;
        }
        var price = (int)MapConstant.Get("MiniGameRacePrice", 0);
        Dispatcher.Dispatch(
            Event.NearGameCenter,
            new UIMapOverhead.OpenGameCenterParam
            {
                MiniGameType = (int)MapMiniGameManager.MiniGameType.Race,
                Price = price,
                IsEnoughCoin = UserManager.I.IsEnoughCoin(price),
            }
        );
    }

    /// <summary>
    /// Requests the facility's goods, keeps those that `isSold` accepts and pushes the page `T`
    /// with them. The caller creates `param`, so it can pass a derived kind such as the chip pages'
    /// own; the common fields are filled in here, when the response is there.
    /// </summary>
    void OpenShop<T>(string path, UIMapFacilityShop.Param param, Func<MapShopItem, bool> isSold)
        where T : UIMapFacilityShop =>
        MapNetworkFacilityListShopItems.Request(
            new MapNetworkFacilityListShopItemsParam
            {
                FacilityId = m_FacilityInfo.Data.FacilityId,
                OnSuccess = response =>
                {
                    var facility = m_FacilityInfo.Data;
                    param.Dispatcher = Dispatcher;
                    param.FacilityName = facility.Name;
                    param.ClerkComment = ClerkComment;
                    param.FacilityType = facility.FacilityType;
                    param.MapShopItems = [.. response.MapShopItems.Where(isSold)];
                    m_Map.UIManager.Push<T>(path, param);
                },
                OnComplete = isListed =>
                {
                    // Without a list no page was pushed, so there is nothing to pop and only the
                    // camera has to be released. In the post office `LeaveGoods` does nothing and
                    // the letter desk stays.
                    if (!isListed)
                        LeaveGoods();
                },
            }
        );

    /// <summary>
    /// The order of the cases matters. Equipment is matched before the home center's own case, so
    /// equipment sold in a home center gets the "Garage" page, and its other goods get the
    /// "HomeCenter" page. `Parts` collects the equipment under the same parent that isn't locked by
    /// rank, including the tapped article if it qualifies; for other goods it is empty.
    /// </summary>
    [EventHandler(UIMapFacilityShopItem.Event.ClickItem)]
    void OnClickEvent(UIMapFacilityShopItem article) =>
        m_Map.UIManager.Push<UIMapFacilityShopItemConfirm>(
            (m_FacilityInfo.Data.FacilityType, article.Offer.IsEquipment) switch
            {
                (FacilityType.VarietyStore, true) => string.Format(ConfirmPath, "VarietyStore"),
                (_, true) => string.Format(ConfirmPath, "Garage"),
                (FacilityType.HomeCenter, _) => string.Format(ConfirmPath, "HomeCenter"),
                _ => UIMapFacilityShopItemConfirm.AssetPath,
            },
            new UIMapFacilityShopItemConfirmParam
            {
                Dispatcher = Dispatcher,
                UIMapFacilityShopItem = article,
                Parts = article.Offer.IsEquipment
                    ?
                    [
                        .. article
                            .Object.Parent!.GetAllInChildren<UIMapFacilityShopItem>()
                            .Where(other => other.Offer is { IsEquipment: true, IsRankLocked: false }),
                    ]
                    : [],
                OnClickClose = () => m_Map.UIManager.Pop(),
                OnBuyShopItem = OnBuyShopItem,
            }
        );

    void OnBuyShopItem(MapShopOffer offer, int packs) =>
        MapNetworkFacilityBuyShopItem.Request(
            new MapNetworkFacilityBuyShopItemParam
            {
                MapShopItemID = (int)offer.Item.Id,
                Amount = packs,
                OnSuccess = _ =>
                {
                    if (!offer.IsChips)
                        SoundManager.I.PlaySe(SoundId.SE.MapPurchaseItem);
                    // The shopkeeper is missing when his model couldn't be loaded, and the
                    // purchase goes on without his reaction.
                    if (m_Clerk.Exists())
                        m_Clerk.Play("Reaction");
                    // Equipment leaves the confirm page open until the question about wearing it
                    // is settled, and `EndBuy` is then called from there. Other goods end the
                    // purchase at once.
                    if (offer.Equipment is { } part)
                        OpenPurchaseDialog(part);
                    else
                        EndBuy(null);
                },
            }
        );

    /// <summary>Ends a purchase. `worn` is the part that the robot puts on at once, if any.</summary>
    void EndBuy(RoboController.ChangePartsParam? worn)
    {
        Dispatcher.Dispatch(Event.CompleteBuy, worn);
        m_Map.UIManager.Pop();
    }

    /// <summary>
    /// With `isUnFocus` false only the page goes and the camera stays at the counter.
    /// </summary>
    [EventHandler(UIMapFacilityShop.Event.Close)]
    void FacilityShopClose(bool isUnFocus)
    {
        m_Map.UIManager.Pop();
        if (isUnFocus)
            LeaveGoods();
    }

    /// <summary>Called when the list of goods has closed. In the post office the player stays at the counter, where he can also write letters.</summary>
    void LeaveGoods()
    {
        if (m_FacilityInfo.Data.FacilityType != FacilityType.PostOffice)
            LeaveCounter();
    }
}
