/*
 * Turns a tap on an ornament row into API requests and events. OnClick chooses by the row's
 * WearState: Dress announces a change at once, while ShowConfirm waits for an answer that leads
 * through CanHave to Send. The callback given to Send's request opens the gift screen and the
 * confirmation again. Taps count only while the last ChangeInteractive event said true, or before
 * the first one. The owner has to call Dispose, which unbinds the object and disposes its API
 * manager.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Handles taps on costumes and accessories: a paid one is put on or off at once, any other after a confirmation.</summary>
public sealed class OrnamentDresser : IDisposable
{
    readonly IDispatcher m_Dispatcher;
    readonly LiveOrnamentApiManager m_Api;
    bool m_Interactive = true;

    public OrnamentDresser(IDispatcher dispatcher, int liveId)
    {
        m_Dispatcher = dispatcher;
        m_Api = new LiveOrnamentApiManager(dispatcher, liveId);
        dispatcher.Bind(this);
    }

    public void Dispose()
    {
        m_Dispatcher.Unbind(this);
        m_Api.Dispose();
    }

    [EventHandler(UILiveGiftSelect.Event.ChangeInteractive)]
    void ChangeInteractive(bool isInteractive) => m_Interactive = isInteractive;

    public void OnClick(OrnamentRow row)
    {
        if (!m_Interactive)
            return;
        switch (row.WearState)
        {
            case OrnamentRow.DispState.Enable:
                // Dress follows without waiting here for the request's outcome.
                m_Api.UseRequest(new LiveOrnamentApiManager.OrnamentSendParam(row.PellomaId, row.Data), false);
                Dress(row, OrnamentIdControl.RecieveEvent.PutOn);
                break;
            case OrnamentRow.DispState.Wearing:
                m_Api.RemoveRequest(new LiveOrnamentApiManager.OrnamentSendParam(row.PellomaId, row.Data));
                Dress(row, OrnamentIdControl.RecieveEvent.PutOff);
                break;
            default:
                ShowConfirm(row);
                break;
        }
    }

    void Dress(OrnamentRow row, OrnamentIdControl.RecieveEvent how)
    {
        // Taking off sends id 0 and null lists; pellomaId and type still tell whose ornament of
        // which kind has to go.
        var isOn = how == OrnamentIdControl.RecieveEvent.PutOn;
        m_Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.Close);
        m_Dispatcher.Dispatch(
            how,
            new OrnamentIdControl.EventParam
            {
                pellomaId = row.PellomaId,
                type = row.Data.GetOrnamentType(),
                id = isOn ? row.Data.Id : 0,
                ids = isOn ? row.Data.GetOrnamentMainIds() : null,
                subIds = isOn ? row.Data.GetOrnamentSubIds() : null,
            }
        );
    }

    void ShowConfirm(OrnamentRow row)
    {
        // A tap during a transition is dropped, not kept for later.
        if (TransitionManager.IsValid() && TransitionManager.I.IsTransitioning)
            return;
        // Carries the answer from the screen's OnClose back to this method. Cancel needs no
        // further step, as the confirmation has already popped itself.
        var answer = new Future<UILiveOrnamentConfirm.ResultType>();
        answer.ObserveSuccess(result =>
        {
            if (result == UILiveOrnamentConfirm.ResultType.Ware && CanHave(row.Data))
                Send(row);
        });
        m_Dispatcher.Dispatch(
            UILiveStacker.ReceiveEvent.OpenOrnamentConfirm,
            new UILiveOrnamentConfirm.Param
            {
                CategoryName = row.CategoryName,
                Data = row.Data,
                Dispatcher = m_Dispatcher,
                OnClose = answer.Success,
                PellomaId = row.PellomaId,
                IsOpening = SaveData.I.Live.IsOpeningLive,
                IsShopItem = row.Data.ShopItem is not null,
            }
        );
    }

    /// <summary>Tells the player when he can't pay.</summary>
    static bool CanHave(OrnamentData data)
    {
        // What the player holds, or what isn't an article, needs no payment. Below, coins are
        // checked by the article itself, and any other payment type is checked as gold, by a call
        // that brings its own notice.
        if (data.IsUserHaving() || data.ShopItem is not { } article)
            return true;
        if (article.PaymentType != (int)ShopPaymentType.Coin)
            return CommonItem.Gold(article.Price).IsEnoughItemWithNotice(null);
        if (!article.isEnoughPayment())
            UIManager.I.OpenErrorDialog(ErrorCode.LIVE_ORNAMENT_SELECT_NOT_ENOUGH_COIN);
        return article.isEnoughPayment();
    }

    void Send(OrnamentRow row)
    {
        m_Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.Close);
        m_Api.Send(new LiveOrnamentApiManager.OrnamentSendParam(row.PellomaId, row.Data, null, () =>
            {
                // The waiting state must end before Open is sent, because the gift screen only
                // remembers an Open that comes while it waits. The two -1 keep its performer and
                // tab.
                m_Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.WaitingApiResopnce, false);
                m_Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.Open, new UILiveGiftSelect.OpenParam(-1, -1));
                ShowConfirm(row);
            }));
    }
}
