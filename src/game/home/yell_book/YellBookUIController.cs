/*
 * Runs the yell book from opening to closing. CreateYellBookUI asks the server which pages it
 * offers, Open pushes the list, and a click on a cell comes through the shared dispatcher to
 * OnClickItem, which pushes the detail page. Requests for rewards and favourites start here, and
 * the views are updated only in their success handlers. The two view fields are set when a push
 * succeeds, so handlers reach the views through null checks.
 */
using Brevant.Live;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The player's book of all yells: opens it and its pages, and fetches what their missions have brought.</summary>
public class YellBookUIController
{
    /// <summary>Carries events between the book and its cells.</summary>
    readonly EventDispatcher<EventHandlerAttribute> m_Dispatcher = new();
    UIGameStacker m_UIStacker;
    UIYellBook? m_UIYellBook;
    UIYellBookItemDetail? m_UIYellBookItemDetail;

    public void CreateYellBookUI(UIGameStacker stacker)
    {
        m_UIStacker = stacker;
        // Lets OnClickItem receive the clicks of the book's cells; closing the book undoes it with
        // Unbind.
        m_Dispatcher.Bind(this);
        var api = new GiftItemBookListApi();
        api.OnSuccess += response => Open(response.AllGiftItemBookIds.ToHashSet());
        NetworkManager.I.Request(api);
    }

    /// <summary>Opens the book with those pages that the server offers and whose time it is.</summary>
    void Open(HashSet<int> offered) =>
        m_UIStacker
            .Push<UIYellBook>(
                UIYellBook.AssetPath,
                new UIYellBook.Param
                {
                    Dispatcher = m_Dispatcher,
                    BookItemList =
                    [
                        .. (MasterDataManager.I.AllBookList ?? [])
                            .Where(page =>
                                offered.Contains(page.GiftItemBookId)
                                && TimeManager.I.IsPeriod(page.StartAt, page.EndAt)
                            )
                            .OrderBy(page => page.Number),
                    ],
                    OnReceiveAll = OnClickReceiveAll,
                    OnClose = () =>
                    {
                        m_Dispatcher.Unbind(this);
                        m_UIStacker.Pop();
                    },
                }
            )
            .ObserveSuccess(book => m_UIYellBook = book);

    /// <summary>Opens a yell's page, unless the player never met that yell.</summary>
    [EventHandler(UILiveGiftSelectItem.Event.OnClick)]
    void OnClickItem(GiftData gift)
    {
        // The detail page needs the player's own data for the yell, which it reads without a null
        // check, so this test has to stay in front of it.
        if (!gift.IsKnown)
            return;
        UIManager.I.StartBlur(m_UIStacker, () => m_UIStacker
                .Push<UIYellBookItemDetail>(
                    UIYellBookItemDetail.AssetPath,
                    new UIYellBookItemDetail.Param
                    {
                        Data = gift,
                        OnReceive = OnClickReceiveOnce,
                        OnFavorite = OnClickFavorite,
                        OnBack = () =>
                        {
                            // Forgotten before the pop, so an answer that comes in later skips the
                            // page that is closing.
                            m_UIYellBookItemDetail = null;
                            UIManager.I.PopWithBlur(m_UIStacker);
                        },
                    }
                )
                .ObserveSuccess(detail => m_UIYellBookItemDetail = detail));
    }

    void OnClickReceiveOnce(GiftItemBook page, UIYellBookItemMission row)
    {
        // Read before the request goes out: the effect needs the total without the new reward, and
        // by the time of the answer it may already be counted in.
        var gold = UserManager.I.GetCurrentTotalGoldCount();
        var api = new GiftItemBookReceiveRewardApi
        {
            Param = { GiftItemBookId = page.GiftItemBookId, MissionType = row.MissionType },
        };
        api.OnSuccess += _ =>
        {
            // The row swaps its button for the mark, then the effect starts from it. The book is
            // refreshed last, so that its button for receiving everything follows what is left to
            // fetch.
            row.OnReceived();
            m_UIYellBookItemDetail?.OnReceive(row, gold);
            m_UIYellBook?.Refresh();
        };
        NetworkManager.I.Request(api);
    }

    void OnClickFavorite(GiftItemBook page)
    {
        // The request carries just the page and no wished state. Whether the yell is now a
        // favourite is read from the answer, and the sound and the buttons follow that.
        var api = new GiftItemBookFavoriteApi { Param = { GiftItemBookId = page.GiftItemBookId } };
        api.OnSuccess += response =>
        {
            SoundManager.I.PlaySe(response.UserGiftItemBook.Favorite ? SoundId.SE.ButtonOk : SoundId.SE.ButtonCancel);
            m_UIYellBookItemDetail?.ShowFavorite(response.UserGiftItemBook.Favorite);
            // The book isn't rebuilt for this; the event with the page's id goes out on the
            // dispatcher that its list shares.
            m_Dispatcher.Dispatch(UILiveGiftSelect.Event.ChangeFavorite, page.GiftItemBookId);
        };
        NetworkManager.I.Request(api);
    }

    void OnClickReceiveAll()
    {
        // Names no page or mission: the answer tells what was received, and the dialog lists those
        // items after MenuController has combined them.
        var api = new GiftItemBookReceiveAllRewardsApi();
        api.OnSuccess += response =>
        {
            m_UIYellBook?.Refresh();
            // Opened with blur, so its OnBack closes it with PopWithBlur and not with a plain pop.
            UIManager.I.PushWithBlur<UIPresentBoxReceiveAllDialog>(
                m_UIStacker,
                UIPresentBoxReceiveAllDialog.AssetPath,
                new UIPresentBoxReceiveDialog.Param
                {
                    Items = MenuController.CombineReceiveItems(response.RewardItems),
                    CurrentGoldAmount = UserManager.I.GetCurrentTotalGoldCount(),
                    OnBack = () => UIManager.I.PopWithBlur(m_UIStacker),
                }
            );
        };
        NetworkManager.I.Request(api);
    }
}
