/*
 * Handles what a viewer sends into a live, the book of gifts, and reports and opinions about a
 * live. Comments, gifts and claps find the live through LiveRules, hand the event to Server.Lives,
 * and then count medals; comments and gifts also earn live points. Give and Buy differ in how a
 * gift is paid for, and both end in Show, which sends it out and returns the new point total.
 * Payment and checks come before Show, so a refusal leaves nothing on the stage. Opinions are kept
 * per live, and AsksForOpinion reads them to decide whether to ask.
 */
using Brevant.Live;
using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Performers;
using Quorix.Pelloma.Media;

namespace LocalServers.Game;

/// <summary>What viewers do in a live: they write, pull crackers, give, and dress the performers. All others see it.</summary>
static class ViewerRules
{
    /// <summary>
    /// MostClaps limits one request, not a whole live, and CommentPoints is earned by each accepted
    /// comment.
    /// </summary>
    const int LongestComment = 40,
        MostClaps = 600,
        CommentPoints = 5;

    /// <summary>
    /// The least time between being asked after two different lives.
    /// </summary>
    static readonly TimeSpan OpinionPause = TimeSpan.FromDays(7);

    public static void AddTo(Rules rules)
    {
        rules.Add<LiveSendMessageRequest, LiveSendMessageResponse>(Comment);
        rules.Add<LiveTapCrackerRequest, LiveTapCrackerResponse>(Clap);
        rules.Add<LiveConsumeItemRequest, LiveConsumeItemResponse>(Give);
        rules.Add<LiveConsumeItemWithBuyRequest, LiveConsumeItemWithBuyResponse>(Buy);
        rules.Add<LiveUseOrnamentRequest, LiveUseOrnamentResponse>(
            (call, request, answer) =>
                answer.TotalLivePoint = Wardrobe.Use(
                    call,
                    LiveRules.OnAir(call, request.LiveId),
                    new CommonItem { Type = (CommonItemType)request.ItemType, Id = request.ItemId },
                    request.PellomaId,
                    answer
                )
        );
        rules.Add<LiveUseOrnamentWithBuyRequest, LiveUseOrnamentWithBuyResponse>(
            (call, request, answer) =>
            {
                var live = LiveRules.OnAir(call, request.LiveId);
                var article = LiveShop.Find(call, live, request.ShopItemId);
                // The price comes from the shop article; the request only brings the balance that
                // the client believes in. Payment stands before the purchase, so that a refusal
                // hands out nothing.
                call.PayGold(article.Price, request.BeforeAmount);
                answer.TotalLivePoint = Wardrobe.Buy(call, live, article, answer);
                // Read after the payment.
                answer.User = call.User;
            }
        );
        rules.Add<LiveUpdateShopBadgeFlagRequest, LiveUpdateShopBadgeFlagResponse>(
            (call, request, _) => LiveShop.MarkSeen(call, request.ShopItemIds ?? [])
        );
        rules.Add<LiveUpdateUserItemBadgeFlagRequest, LiveUpdateUserItemBadgeFlagResponse>(MarkSeen);
        rules.Add<GiftItemBookListRequest, GiftItemBookListResponse>(
            (call, _, answer) =>
            {
                answer.AllGiftItemBookIds = [.. Book(call).Select(page => page.GiftItemBookId)];
                YellBook.Mark(call);
            }
        );
        rules.Add<GiftItemBookFavoriteRequest, GiftItemBookFavoriteResponse>(
            (call, request, answer) => answer.UserGiftItemBook = YellBook.ToggleFavorite(call, request.GiftItemBookId)
        );
        rules.Add<GiftItemBookReceiveRewardRequest, GiftItemBookReceiveRewardResponse>(
            (call, request, answer) =>
            {
                // PageFor refuses a gift that is in neither list, so Receive is only called with a
                // page that exists.
                answer.RewardItems = YellBook.Receive(call, PageFor(call, request.GiftItemBookId), request.MissionType);
                answer.UserGiftItemBook = YellBook.PageOf(call, request.GiftItemBookId)!;
            }
        );
        // Goes through each page of the book and passes null where a single reward names its
        // mission type. The spread runs the query at once, so the rewards are received right here.
        rules.Add<GiftItemBookReceiveAllRewardsRequest, GiftItemBookReceiveAllRewardsResponse>(
            (call, _, answer) =>
                answer.RewardItems = [.. Book(call).SelectMany(page => YellBook.Receive(call, page, null))]
        );
        rules.Add<LiveReportUserRequest, LiveReportUserResponse>(
            (call, request, _) =>
                call.Server.Write(
                    "reports.txt",
                    $"{call.Now:u} {call.UserId} {request.ReportUserType} {request.TargetUserId}: {request.Message}\n"
                )
        );
        rules.Add<LiveSendOpinionRequest, LiveSendOpinionResponse>(
            (call, request, _) =>
            {
                call.Server.Write(
                    "opinions.txt",
                    $"{call.Now:u} {call.UserId} {request.LiveId} {request.StarCount}: {request.Comment}\n"
                );
                // The text went to the file above; this record only marks the live as answered,
                // under the same key that AsksForOpinion looks up.
                call.Save(new Opinion { LiveId = request.LiveId }, request.LiveId.ToString());
            }
        );
    }

    /// <summary>Whether he is asked after this live how it was: never on his first day, and once a week is enough.</summary>
    public static bool AsksForOpinion(Call call, int live)
    {
        // The first day is the calendar date of the account, not 24 hours: created at 23:00, the
        // user can be asked an hour later, after midnight. An opinion already given for this live
        // also ends it here.
        if (call.User.CreatedAt.Date == call.Now.Date || call.Find<Opinion>(live.ToString()) is not null)
            return false;
        // The pause only holds between different lives. Asked after live 7, he isn't asked after
        // live 8 four days later, but a repeated question about live 7 still gets true.
        if (call.Find<OpinionAsked>() is { } last && last.LiveId != live && call.Since(last.At) < OpinionPause)
            return false;
        // A true answer is also remembered, so calling this is not a mere check: it starts the
        // pause anew, and should be done only when he really will be asked.
        call.Save(new OpinionAsked { LiveId = live, At = call.Now });
        return true;
    }

    /// <summary>
    /// The two lists are read as one book, the general one first. It is a lazy query, so each
    /// caller walks the lists again.
    /// </summary>
    static IEnumerable<GiftItemBook> Book(Call call) =>
        call.Master.Tables.GiftItemBookList.Concat(call.Master.Tables.LocalGiftItemBookList);

    /// <summary>
    /// Finds the page of the book that carries the price in gold. If an id stood in both lists, the
    /// one from GiftItemBookList would win.
    /// </summary>
    static GiftItemBook PageFor(Call call, int gift) =>
        Book(call).FirstOrDefault(page => page.GiftItemBookId == gift)
        ?? throw new Refusal(ErrorType.Notification, "このエールは、図鑑にありません。");

    static void Comment(Call call, LiveSendMessageRequest request, LiveSendMessageResponse answer)
    {
        var live = LiveRules.OnAir(call, request.LiveId);
        // The length and emptiness are judged on the tidied text, which is also what the others
        // see; a message that tidies down to nothing is refused with the same words as one that is
        // too long.
        var text = Texts.Tidy(request.Message);
        if (text == "" || Texts.IsTooLong(text, LongestComment))
            throw new Refusal(ErrorType.Notification, $"コメントは、{LongestComment}文字までです。");
        var user = call.User;
        var comment = new ChatData
        {
            ID = request.MessageId,
            UserID = user.Id,
            Name = user.Name,
            Message = text,
            Level = Fans.CommentLevel(call, live.PellomaId).Level,
        };
        // The plate and the level depend on the viewer's standing with this live and its
        // performer, so they are set by the server and not taken from the request.
        comment.SetRankingPlate(Fans.Plate(call, live));
        call.Server.Lives.Comment(live.Id, comment);
        Medals.Count(call, live, Medals.Deed.Comment, 1, answer);
        LiveRewards.EarnSilently(call, live, CommentPoints, answer);
        answer.Id = request.MessageId.ToString();
    }

    static void Clap(Call call, LiveTapCrackerRequest request, LiveTapCrackerResponse answer)
    {
        // The last claps arrive after the live's end, and still count.
        var live = LiveRules.Find(call, request.LiveId);
        // Only a live in the state After skips the check; in any other state OnAir decides, and
        // may refuse.
        if (live.State != LiveStatusState.After)
            live = LiveRules.OnAir(call, live.Id);
        // The cap is applied before the cast, so a huge count can't overflow the int: 1000 becomes
        // 600, and 25 stays 25. Stage and medals get the same capped number.
        var claps = (int)Math.Min(request.Count, MostClaps);
        call.Server.Lives.Clap(live.Id, claps, call.User);
        Medals.Count(call, live, Medals.Deed.Clap, claps, answer);
        answer.Id = "";
    }

    /// <summary>
    /// Sends a gift in one of three ways: from the user's stock, for gold, or for memory pieces.
    /// The way decides both what is taken and how many points it brings. The last two need a
    /// registered page in the user's own book; a gift from stock doesn't.
    /// </summary>
    static void Give(Call call, LiveConsumeItemRequest request, LiveConsumeItemResponse answer)
    {
        var live = LiveRules.OnAir(call, request.LiveId);
        var gift = Gift(call, request.ItemId);
        // Null when the user has no page for this gift; the pattern below treats that like a page
        // that isn't registered.
        var page = YellBook.PageOf(call, gift.Id);
        int points;
        if (request.TransmitType == GiftItemTransmitType.UserItem)
        {
            TakeGift(call, live, gift.Id);
            points = gift.LivePoint;
        }
        else if (page is not { IsRegistered: true })
            throw new Refusal(ErrorType.Notification, "このエールは、まだそろっていません。");
        else if (request.TransmitType == GiftItemTransmitType.Gold)
        {
            // Price and points come from different places: the price from the book's page, the
            // points from the gift's own value for gold. PageFor also refuses a gift that the book
            // doesn't hold.
            call.PayGold(PageFor(call, gift.Id).TransmitGoldAmount, request.BeforeAmount);
            points = gift.LivePointForTransmitTypeGold;
        }
        else
        {
            // Here both price and points come from the user's own page, not from the gift.
            call.PayItem(CommonItem.MEMORY_PIECE_ID, page.TransmitMemorialPieceAmount, "エール切手が足りません。");
            points = page.LivePoint;
        }
        // Counted only after payment went through. The points were fixed above, so a level gained
        // by this very gift doesn't change what it earns.
        answer.GiftItemLevelUp = YellBook.CountSent(call, gift);
        answer.TotalLivePoint = Show(
            call,
            live,
            gift,
            request.GiftId,
            request.Message,
            request.TransmitType == GiftItemTransmitType.Gold,
            points,
            answer
        );
        // Taken at the end, so that it shows the user after payment and rewards.
        answer.User = call.User;
        answer.Id = request.GiftId.ToString();
    }

    /// <summary>
    /// Buys a gift from the live's shop and sends it at once, so it never enters the user's stock.
    /// It earns the gift's ordinary points and isn't placed in the centre, although it was paid in
    /// gold.
    /// </summary>
    static void Buy(Call call, LiveConsumeItemWithBuyRequest request, LiveConsumeItemWithBuyResponse answer)
    {
        var live = LiveRules.OnAir(call, request.LiveId);
        var article = LiveShop.Find(call, live, request.ShopItemId);
        var gift = Gift(call, article.ItemId);
        call.PayGold(article.Price, request.BeforeAmount);
        // The sending counts for the book as in Give, but the level-up it returns isn't passed on
        // in this answer.
        YellBook.CountSent(call, gift);
        answer.TotalLivePoint = Show(call, live, gift, request.GiftId, request.Message, false, gift.LivePoint, answer);
        answer.User = call.User;
        answer.Id = request.GiftId.ToString();
    }

    /// <summary>Shows a gift to everybody in the live, and counts its points. One from the book that was paid in gold stands in the centre. Performers only write to users whose name they know.</summary>
    static int Show(
        Call call,
        LiveForUser live,
        GiftItem gift,
        int id,
        string? message,
        bool isCentre,
        int points,
        ResponseBase answer
    )
    {
        Deeds.Report(call, Deed.GiveGift, $"{gift.Id}");
        var user = call.User;
        // A centre gift is always given the kind with a message, whatever the gift's own kind is.
        // Further down, that kind becomes a plain CutIn when the message is null or empty, so no
        // empty message is announced.
        var type = isCentre ? UserNoticeType.CutInAndMessage : gift.UserNoticeType;
        var notice = new GiftNoticeData
        {
            ID = id,
            UserID = user.Id,
            Name = user.Name,
            ProfImgURL = user.ProfileImageUrl,
            GiftID = gift.Id.ToString(),
            Message = string.IsNullOrEmpty(message) ? "" : Texts.Accept(TextValidationType.LiveComment, message),
            Level = Fans.CommentLevel(call, live.PellomaId).Level,
            UserNoticeType = (sbyte)(
                type == UserNoticeType.CutInAndMessage && string.IsNullOrEmpty(message) ? UserNoticeType.CutIn : type
            ),
        };
        notice.SetRankingPlate(Fans.Plate(call, live));
        // The bouquet counts as a special favour only while the sender is a newcomer; from anybody
        // else the same gift is an ordinary one.
        call.Server.Lives.Gift(
            live.Id,
            notice,
            GiftRecipe.WidthOf(gift.ObjectSize),
            isCentre,
            GiftRecipe.FillsStage(gift),
            Story.IsNewcomer(call) && gift.Id == Story.Bouquet ? Favour.Bouquet : Favour.Gift
        );
        // Medals, letters and points each write into the same answer, which is why the caller's
        // response is handed down as ResponseBase.
        Medals.Count(call, live, Medals.Deed.Gift, 1, answer);
        if (!Story.IsNewcomer(call))
            foreach (var performer in live.PellomaIds)
                Letters.WriteToViewer(call, performer, Letters.FirstGift, answer);
        // The returned total is what both callers put into TotalLivePoint.
        return LiveRewards.Earn(call, live, points, answer);
    }

    /// <summary>
    /// Clears the mark for new things on gifts, ornaments and sets. A missing list counts as empty,
    /// and ids the user doesn't own are passed over, so one unknown id doesn't stop the rest.
    /// </summary>
    static void MarkSeen(
        Call call,
        LiveUpdateUserItemBadgeFlagRequest request,
        LiveUpdateUserItemBadgeFlagResponse answer
    )
    {
        foreach (var id in request.GiftItemIds ?? [])
            if (call.Find<UserGiftItem>(id.ToString()) is { } gift)
            {
                gift.IsNew = false;
                call.Change(gift);
            }
        foreach (var id in request.OrnamentItemIds ?? [])
            if (call.Find<UserOrnamentItem>(id.ToString()) is { } ornament)
            {
                ornament.IsNew = false;
                call.Change(ornament);
            }
        foreach (var id in request.OrnamentItemSetIds ?? [])
            if (call.Find<UserOrnamentItemSet>(id.ToString()) is { } set)
            {
                set.IsNew = false;
                call.Change(set);
            }
    }

    static GiftItem Gift(Call call, int id) =>
        call.Master.FindGift(id) ?? throw new Refusal(ErrorType.Notification, "このエールは、見つかりません。");

    /// <summary>
    /// Takes one gift out of the user's stock, or refuses when there is none. A gift limited to a
    /// live only passes in that live: with LimitedParam "12" it can be given in live 12 and is
    /// refused in live 13, even if some are left.
    /// </summary>
    static void TakeGift(Call call, LiveForUser live, int id)
    {
        if (
            call.Find<UserGiftItem>(id.ToString()) is not { Amount: > 0 } held
            || held.LimitedType == GiftItemLimitedType.Live && held.LimitedParam != $"{live.Id}"
        )
            throw new Refusal(ErrorType.Notification, "このエールは、もう残っていません。");
        // The record stays when the amount reaches zero; the check above then refuses the next
        // attempt.
        held.Amount--;
        call.Change(held);
    }

    [Serializable]
    class Opinion
    {
        public int LiveId;
    }

    /// <summary>The last live after which he was asked.</summary>
    [Serializable]
    class OpinionAsked
    {
        /// <summary>
        /// Compared with the live in question, so that the same live isn't held back by its own
        /// pause.
        /// </summary>
        public int LiveId;
        public DateTime At;
    }
}
