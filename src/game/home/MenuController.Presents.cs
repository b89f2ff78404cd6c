/*
 * Runs the present box from opening to reloading. OnClickPresent requests the first page and gives
 * the box callbacks into this class. Receiving one or all ends in Receive, which sends the ids,
 * dispatches the new user data, shows what came and loads a page again. m_UIPresentBox and
 * m_BackPackCapacity carry the open box and its limit between these steps.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using ListType = Brevant.UIPresentBox.ListType;

namespace Brevant;

/// <summary>The present box: asks for its pages, and receives what the player can hold.</summary>
public partial class MenuController
{
    /// <summary>
    /// Set only once the push has succeeded; the methods that read its list check Exists first,
    /// because the box may be gone by then.
    /// </summary>
    UIPresentBox? m_UIPresentBox;
    int m_BackPackCapacity;

    [EventHandler(UIMenu.Event.Present)]
    void OnClickPresent()
    {
        // Read once at each opening, and before the box exists, because its CheckItemOverAmount
        // callback compares against this value.
        m_BackPackCapacity = UIMapItemList.BagCapacity;
        NetworkManager.I.Request(new PresentListApi { Param = { Page = 1 } }, response => m_UIStacker
                .Push<UIPresentBox>(
                    UIPresentBox.AssetPath,
                    new UIPresentBox.Param
                    {
                        Dispatcher = m_Dispatcher,
                        UserPresents = response.PresentList,
                        Pagination = response.Pagination,
                        OnReceiveOnce = present => Receive([present]),
                        OnReceiveAll = RequestReceiveAll,
                        OnChangePage = RequestReloadPage,
                        CheckItemOverAmount = CheckItemOverAmount,
                    }
                )
                .ObserveSuccess(box => m_UIPresentBox = box));
    }

    /// <summary>Returns whether the time is over. `end` is in the server's time.</summary>
    public static bool IsTimeOver(DateTime? end) => end <= TimeManager.I.CurrentTime;

    /// <summary>Returns whether this present alone is more than the player can hold. The server decides whether he can hold several together.</summary>
    bool CheckItemOverAmount(CommonItem item) =>
        item.Type == CommonItemType.ConsumableItem
            && UserManager.I.CalcConsumeItemAmount(ConsumableItemType.Map) + item.Amount > m_BackPackCapacity
        || UserManager.I.IsOverCapacity(item);

    void RequestReceiveAll()
    {
        if (!m_UIPresentBox.Exists())
            return;
        var all = m_UIPresentBox.UserPresentList;
        // A null end time compares as false in IsTimeOver, so such a present counts as in time.
        var inTime = Array.FindAll(all, present => !IsTimeOver(present.ExpireAt));
        // Each present is judged alone. With 97 maps held and room for 100, two presents of 2 maps
        // both pass, though together they make 101.
        var fitting = Array.FindAll(inTime, present => !CheckItemOverAmount(present.Item));
        // Sends whatever fits. If nothing does, a single expired present is enough for the message
        // about expiry, whose confirmation updates the page; otherwise, also for an empty list,
        // the other message appears.
        if (fitting.Length > 0)
            Receive(fitting);
        else if (inTime.Length < all.Length)
            Say(MessageId.CommonData.PresentOverExpired, m_UIPresentBox.OnUpdatePage);
        else
            Say(MessageId.CommonData.PresentCancelReceive);
    }

    void Receive(UserPresent[] presents) =>
        NetworkManager.I.Request(
            new PresentReceiveApi { Param = { PresentIds = Array.ConvertAll(presents, present => present.Id) } },
            response =>
            {
                // Null and an empty array both mean that nothing was received; the page isn't
                // loaded again then.
                if (response.ReceivedItems is not { Length: > 0 } received)
                {
                    Say(MessageId.CommonData.PresentCancelReceive);
                    return;
                }
                m_Dispatcher.Dispatch(Event.ReceivePresent, response.UserDataSet);
                ShowReceived(CombineReceiveItems(received));
                // Counts the items before they are combined: three presents of one thing are three
                // rows fewer, though the dialog shows a single entry.
                ReloadAfter(received.Length);
            }
        );

    void ShowReceived(CommonItem[] items) => UIManager.I.StartBlur(m_UIStacker, () =>
        {
            var param = new UIPresentBoxReceiveDialog.Param
            {
                Items = items,
                CurrentGoldAmount = UserManager.I.GetCurrentTotalGoldCount(),
                OnBack = () => UIManager.I.PopWithBlur(m_UIStacker),
            };
            // Counts combined items, so several presents of the same thing also get the dialog for
            // one.
            if (items.Length == 1)
                m_UIStacker.Push<UIPresentBoxReceiveOnceDialog>(UIPresentBoxReceiveOnceDialog.AssetPath, param);
            else
                m_UIStacker.Push<UIPresentBoxReceiveAllDialog>(UIPresentBoxReceiveAllDialog.AssetPath, param);
        });

    /// <summary>Adds up what came more than once, in the order in which things came.</summary>
    internal static CommonItem[] CombineReceiveItems(CommonItem[] items) =>
        [
            .. items
                .GroupBy(item => (item.Type, item.Id))
                .Select(same =>
                {
                    var item = same.First();
                    // The sum includes the first item's own amount and is complete before it is
                    // overwritten: amounts 2 and 3 give 5.
                    item.Amount = same.Sum(part => part.Amount);
                    return item;
                }),
        ];

    /// <summary>Loads the page again, or the one before it when this was the last one and was emptied.</summary>
    void ReloadAfter(int received)
    {
        if (!m_UIPresentBox.Exists())
            return;
        var pager = m_UIPresentBox.ListPager;
        var page = pager.CurrentPage;
        // The box still holds the old list here. On page 3 of 3 with 2 presents, receiving 2 leads
        // to page 2; on page 1 of 1 it stays at 1, since there is no page 0.
        var isGone = page == pager.MaxPage && m_UIPresentBox.UserPresentList.Length <= received;
        RequestReloadPage(ListType.Present, isGone && page > 1 ? page - 1 : page);
    }

    void RequestReloadPage(ListType type, int page)
    {
        // The history and the open presents come from different requests; type goes back to
        // SetList so that the box knows which list arrived.
        if (type == ListType.Received)
            NetworkManager.I.Request(new PresentHistoryApi { Param = { Page = page } }, response =>
                m_UIPresentBox?.SetList(response.Presents, response.Pagination, type)
            );
        else
            NetworkManager.I.Request(new PresentListApi { Param = { Page = page } }, response =>
                m_UIPresentBox?.SetList(response.PresentList, response.Pagination, type)
            );
    }

    static void Say(MessageId.CommonData message, Action? onOk = null) => UIManager.I.OpenOkDialog("", message, onOk);
}
