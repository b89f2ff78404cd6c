/*
 * Turns the gift events of a live into server requests and passes the results on as further
 * events. `SendGift` picks one of three ways: a local imitation in a new user's first lives, a
 * purchase for shop items, or the plain consumption of a gift or page. Both kinds of request end
 * in `Send`, which announces the gift's id, waits for the answer, shows the player's own notice
 * where needed and schedules the rise in points. The id made before the request ties these steps
 * together. An instance listens from its constructor until `Dispose`.
 */
using Brevant.Net;
using Quorix.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Sends gifts: the player's own, pages of the yell book, or items of the live's shop. Gifts with a message appear on his own screen at once.</summary>
public sealed class LiveGiftApiManager : IDisposable
{
    const int TokenLength = 32;
    const string GuestName = "名無しさん";

    public enum RecieveEvent
    {
        SendGift = 0,
        FavoriteGift = 1,
    }

    /// <summary>`onRetry` is called when the balance has changed meanwhile, `onFail` when the gift wasn't sent for another reason.</summary>
    public class SendGiftParam(
        GiftData giftData,
        string sendMessage,
        GiftItemTransmitType transmitType,
        Action<LivePointUpEvent>? onComplete,
        Action? onRetry,
        Action? onFail = null
    )
    {
        public GiftData GiftData => giftData;
        public string SendMessage => sendMessage;
        public GiftItemTransmitType TransmitType => transmitType;
        public Action<LivePointUpEvent>? OnComplete => onComplete;
        public Action? OnRetry => onRetry;
        public Action? OnFail => onFail;
    }

    /// <summary>
    /// Read once from the live's data, so an instance serves a single live.
    /// </summary>
    readonly int m_LiveId,
        m_PellomaId;
    readonly UserRankingPlate? m_RankingPlate;
    readonly IDispatcher m_Dispatcher;

    public LiveGiftApiManager(LiveInfo liveInfo, IDispatcher dispatcher)
    {
        m_LiveId = liveInfo.LiveData.GetLiveId();
        m_PellomaId = liveInfo.LiveData.GetPellomaId();
        m_RankingPlate = liveInfo.DataSet?.RankingPlate;
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    /// <summary>
    /// Ends the binding made in the constructor; until then the dispatcher keeps delivering gift
    /// events to this instance.
    /// </summary>
    public void Dispose() => m_Dispatcher.Unbind(this);

    [EventHandler(RecieveEvent.SendGift)]
    public void SendGift(SendGiftParam param)
    {
        // Checked first, so that in these lives even a shop item causes no request and no payment.
        if (SaveData.I.Live.IsOpeningLive)
            LocalConsume(param);
        else if (param.GiftData.IsShopGift)
            ConsumeWithBuyGiftRequest(param);
        else
            ConsumeGiftRequest(param);
    }

    void ConsumeGiftRequest(SendGiftParam param)
    {
        var gift = param.GiftData;
        // Made here and not by the server, because the id must be known before the request leaves.
        var giftId = MathUtility.GenerateHash(UserManager.I.UserData.Id);
        // Gifts the player already holds go out with a `BeforeAmount` of 0 and no token. For the
        // other types a token is made, and `BeforeAmount` is the balance of memorial pieces or
        // gold.
        var isPaid = param.TransmitType != GiftItemTransmitType.UserItem;
        var api = new LiveConsumeItemApi
        {
            Param =
            {
                LiveId = m_LiveId,
                ItemId = gift.GiftItemId,
                VrAccessToken = "",
                Message = param.SendMessage,
                GiftId = giftId,
                IsTransmit = true,
                TransmitType = param.TransmitType,
                BeforeAmount = param.TransmitType switch
                {
                    GiftItemTransmitType.MemorialPiece => UserManager.I.GetItemAmount(CommonItem.MEMORY_PIECE_ID),
                    GiftItemTransmitType.Gold => UserManager.I.GetCurrentTotalGoldCount(),
                    _ => 0,
                },
                Token = isPaid ? Utility.GenerateRandomString(TokenLength) : null!,
            },
        };
        // Payment with gold has its own number of points in the master data. Otherwise
        // `StagePoint` counts, which prefers the player's progress with the page.
        var points =
            param.TransmitType == GiftItemTransmitType.Gold
                ? gift.GiftItem?.LivePointForTransmitTypeGold
                : gift.StagePoint;
        Send(api, param, giftId, gift.CarriesWords(param.TransmitType), points, response => response.TotalLivePoint);
    }

    void ConsumeWithBuyGiftRequest(SendGiftParam param)
    {
        var giftId = MathUtility.GenerateHash(UserManager.I.UserData.Id);
        var api = new LiveConsumeItemWithBuyApi
        {
            Param =
            {
                ShopItemId = param.GiftData.ShopItem!.ShopItemId,
                BeforeAmount = UserManager.I.GetCurrentTotalGoldCount(),
                Token = Utility.GenerateRandomString(TokenLength),
                LiveId = m_LiveId,
                Message = param.SendMessage,
                GiftId = giftId,
                VrAccessToken = "",
            },
        };
        // A bought gift is shown locally even if it carries no words; its notice type then comes
        // from the master data.
        Send(api, param, giftId, isLocal: true, param.GiftData.StagePoint, response => response.TotalLivePoint);
    }

    /// <summary>Sends a gift. The live sends a notice of it too, maybe before the server answers; gifts that are already shown here are skipped then.</summary>
    void Send<TReq, TRes>(
        Api<TReq, TRes> api,
        SendGiftParam param,
        int giftId,
        bool isLocal,
        int? points,
        Func<TRes, int> totalOf
    )
        where TReq : class, new()
        where TRes : class
    {
        m_Dispatcher.Dispatch(GiftNoticeTrack.ReceiveEvent.OnSend, giftId);
        // Has to happen before the request: the live's own notice may overtake the answer, and the
        // gift would then appear twice.
        if (isLocal)
            m_Dispatcher.Dispatch(GiftNoticeTrack.ReceiveEvent.AddAppliedId, giftId);
        // Just one callback is chosen for an error. If the balance doesn't match and `OnRetry` is
        // null, nothing is called; `OnFail` doesn't step in.
        NetworkManager.I.Request(
            api,
            response =>
            {
                // Shown only after success, so a refused gift leaves no notice on the screen.
                if (isLocal)
                    ApplyLocalGiftNotice(giftId, param);
                // The added points are worked out on this side, with 0 for a gift without any,
                // while the total is the server's. The caller gets the same event that is
                // scheduled for display.
                var pointUp = new LivePointUpEvent(points ?? 0, totalOf(response), UILivePointUp.PointType.Yell);
                m_Dispatcher.Dispatch(LivePointEffectController.RecieveEvent.ScheduleLivePointUp, pointUp);
                param.OnComplete?.Invoke(pointUp);
            },
            error => (error.Type == (int)ErrorType.UnmatchBalance ? param.OnRetry : param.OnFail)?.Invoke()
        );
    }

    void ApplyLocalGiftNotice(int giftId, SendGiftParam param)
    {
        var gift = param.GiftData;
        var type = gift.GiftItem?.UserNoticeType ?? UserNoticeType.None;
        // For gifts that can carry words the message decides: a page paid with gold is a `CutIn`
        // when the message is empty, and a `CutInAndMessage` when it is "Hi". Other gifts keep the
        // type from the master data, or `None` if they aren't found there.
        if (gift.CarriesWords(param.TransmitType))
            type = param.SendMessage == "" ? UserNoticeType.CutIn : UserNoticeType.CutInAndMessage;
        var user = UserManager.I.UserData;
        var notice = Notice(gift, user.Name, param.SendMessage);
        notice.ID = giftId;
        notice.UserID = user.Id;
        notice.ProfImgURL = user.ProfileImageUrl;
        // Falls back to level 1 while there is no comment level for this performer.
        notice.Level = UserManager.I.UserDataSet?.GetCommentLevel(m_PellomaId)?.Level ?? 1;
        notice.SetRankingPlate(m_RankingPlate);
        m_Dispatcher.Dispatch(GiftNoticeTrack.Event.GiftNotice, new GiftNoticeTrack.NoticeParam(type, notice, true));
    }

    /// <summary>
    /// The user's fields start empty with level 1. `ApplyLocalGiftNotice` overwrites them, whereas
    /// `LocalConsume` leaves them so for its guest.
    /// </summary>
    static GiftNoticeData Notice(GiftData gift, string name, string message) =>
        new()
        {
            Name = name,
            GiftID = gift.GiftItemId.ToString(),
            Level = 1,
            Message = message,
            UserID = "",
            ProfImgURL = "",
            RankingPlatePath = "",
            RankingPlateColor = "",
        };

    /// <summary>Answers in place of the server in a new user's first lives.</summary>
    void LocalConsume(SendGiftParam param)
    {
        var gift = param.GiftData;
        m_Dispatcher.Dispatch(
            InstrumentLocalCreater.ReceiveEvent.Create,
            new InstrumentLocalCreater.Param { Gift = gift.GiftItem! }
        );
        // The gift itself is created at once; its notice follows after a delay, as an answer
        // would.
        Tween.Call(1, () =>
            m_Dispatcher.Dispatch(
                GiftNoticeTrack.Event.GiftNotice,
                new GiftNoticeTrack.NoticeParam(
                    gift.GiftItem!.UserNoticeType,
                    Notice(gift, GuestName, param.SendMessage),
                    true
                )
            )
        );
        // Only a gift the player holds has an amount to reduce; pages and shop items end here.
        if (!UserManager.IsValid() || UserManager.I.UserGiftList is null || gift.UserGiftItem is not { } held)
            return;
        // Stops at 0: an amount of 1 becomes 0, and 0 stays 0.
        held.Amount = Math.Max(held.Amount - 1, 0);
        UserManager.I.ApplyUserGift(held);
    }

    /// <summary>Makes a page a favourite, or no longer one: the server knows how it stands.</summary>
    [EventHandler(RecieveEvent.FavoriteGift)]
    public void FavoriteGift(int giftItemBookId)
    {
        var api = new GiftItemBookFavoriteApi { Param = { GiftItemBookId = giftItemBookId } };
        api.OnSuccess += response =>
        {
            // The user's data may be gone by the time the answer arrives.
            if (!UserManager.IsValid() || response.UserGiftItemBook is null)
                return;
            // Stored before the event is raised, because `GiftData.TakeFavorite` reads the new
            // mark from the user's book list and not from the event, which carries only the page's
            // id.
            UserManager.I.ApplyUserBook(response.UserGiftItemBook);
            m_Dispatcher.Dispatch(UILiveGiftSelect.Event.ChangeFavorite, giftItemBookId);
        };
        NetworkManager.I.Request(api);
    }
}
