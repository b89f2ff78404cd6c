/*
 * Runs a game inside a live in which thieves fetch cheese. `Start` opens or resumes the player's
 * `Theft`, `Buy` adds thieves to it, `AddPoint` counts each trip, and `Complete` turns the cheese
 * into a rank and points. A `Theft` is kept per live and game setting, and each step loads it
 * again by that key. While the live is on air, scores and moves also go to `Lives`; a recording
 * starts from no cheese but keeps the thieves and what has been paid.
 */
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers.Performers;

namespace LocalServers.Game;

/// <summary>The cheese thieves. The server alone counts what they bring home.</summary>
static class KingdomRules
{
    /// <summary>The shortest time in which a thief gets there and back.</summary>
    static readonly TimeSpan Trip = TimeSpan.FromSeconds(5);

    public static void AddTo(Rules rules)
    {
        rules.Add<AppLiveGameKingdomStartRequest, AppLiveGameKingdomStartResponse>(Start);
        rules.Add<AppLiveGameKingdomBuyRequest, AppLiveGameKingdomBuyResponse>(Buy);
        rules.Add<AppLiveGameKingdomAddPointRequest, AppLiveGameKingdomAddPointResponse>(AddPoint);
        rules.Add<AppLiveGameKingdomSendTransitionRequest, AppLiveGameKingdomSendTransitionResponse>(
            (call, request, _) =>
            {
                // Who only moves doesn't name the game: it is the one that has begun.
                var lives = call.Server.Lives;
                // Takes the last game whose time has reached 0. If none has begun, the move is
                // dropped without a refusal.
                if (
                    lives
                        .GamesOf(request.LiveId)
                        .OfType<KingdomHost>()
                        .LastOrDefault(game => lives.TimeIn(request.LiveId, game) >= 0) is
                    { } host
                )
                    lives.Vote(
                        request.LiveId,
                        call.UserId,
                        host.SettingId,
                        host.LookAt(lives.TimeIn(request.LiveId, host)),
                        request.Transition
                    );
            }
        );
        rules.Add<AppLiveGameKingdomCompleteRequest, AppLiveGameKingdomCompleteResponse>(Complete);
    }

    /// <summary>
    /// A game of another kind becomes null in the cast and is refused like one that isn't found.
    /// Several handlers call this for that check alone.
    /// </summary>
    static KingdomHost Find(Call call, LiveGameRequestBase request) =>
        LiveGames.Find(call, request) as KingdomHost
        ?? throw new Refusal(ErrorType.Notification, "ここには、チーズがありません。");

    /// <summary>
    /// A new `Theft` exists only in memory until a handler saves it.
    /// </summary>
    static Theft TheftOf(Call call, LiveGameRequestBase request) => call.Find<Theft>(KeyOf(request)) ?? new Theft();

    /// <summary>
    /// Loading and saving must use the same key; live 12 with setting 3 gives "12/3".
    /// </summary>
    static string KeyOf(LiveGameRequestBase request) => $"{request.LiveId}/{request.LiveGameSettingId}";

    /// <summary>
    /// The time just after a live still counts as on air, so its cheese isn't reset yet.
    /// </summary>
    static bool IsOnAir(Call call, int live) =>
        LiveRules.Find(call, live).State is LiveStatusState.Live or LiveStatusState.After;

    /// <summary>Whoever plays in a recording begins with nothing each time.</summary>
    static void Start(Call call, AppLiveGameKingdomStartRequest request, AppLiveGameKingdomStartResponse answer)
    {
        Find(call, request);
        var theft = TheftOf(call, request);
        answer.ShouldSendTransition = IsOnAir(call, request.LiveId);
        // Only the cheese goes back to 0. `Paid` stays, which keeps a replay from earning the same
        // points again.
        if (!answer.ShouldSendTransition)
            theft.Cheese = 0;
        call.Save(theft, KeyOf(request));
        answer.ShopSettings = KingdomHost.Characters;
        answer.BuyShopSettingIds = theft.Bought;
        answer.CurrentRankingPoint = theft.Cheese;
        answer.LiveShopCategoryList = LiveShop.Tabs(call);
    }

    static void Buy(Call call, AppLiveGameKingdomBuyRequest request, AppLiveGameKingdomBuyResponse answer)
    {
        Find(call, request);
        var theft = TheftOf(call, request);
        var chara = Array.Find(KingdomHost.Characters, chara => chara.ShopSettingId == request.ShopSettingId)
            ?? throw new Refusal(ErrorType.Notification, "そのどろぼうは、いません。");
        // Buying the same thief again costs nothing and is answered like a purchase.
        if (!theft.Bought.Contains(chara.ShopSettingId))
        {
            call.PayItem(CommonItem.COIN_ITEM_ID, chara.InitialPrice);
            theft.Bought = [.. theft.Bought, chara.ShopSettingId];
            call.Save(theft, KeyOf(request));
        }
        answer.User = call.User;
    }

    static void AddPoint(
        Call call,
        AppLiveGameKingdomAddPointRequest request,
        AppLiveGameKingdomAddPointResponse answer
    )
    {
        Find(call, request);
        var theft = TheftOf(call, request);
        // Set before the early return, so an answer to a trip that came too soon still carries the
        // right total.
        answer.TotalPoint = Fans.PointsInLive(call, request.LiveId);
        // A trip less than five seconds after the last counted one brings nothing and doesn't
        // restart the wait.
        if (call.Since(theft.BroughtAt) < Trip)
            return;
        // Thief 2 carries two pieces, but only for a player who has bought it; otherwise the trip
        // counts as one.
        theft.Cheese += theft.Bought.Contains(2) && request.ShopSettingId == 2 ? 2 : 1;
        theft.BroughtAt = call.Now;
        // What a recording has paid once it doesn't pay again.
        var isNew = theft.Cheese - theft.Paid;
        // If 10 pieces were paid and a replay starts from 0, the first 10 earn nothing and the
        // 11th earns for one. A double load from 9 to 11 also pays for one only.
        if (isNew > 0)
        {
            theft.Paid = theft.Cheese;
            answer.Point = isNew * KingdomHost.PointsForCheese;
            answer.TotalPoint = LiveRewards.Earn(call, LiveRules.Find(call, request.LiveId), answer.Point, answer);
        }
        call.Save(theft, KeyOf(request));
        // The others see the score only during the live. It travels as a byte, so it is shown as
        // 255 at most, while `Theft` goes on counting.
        if (IsOnAir(call, request.LiveId))
            call.Server.Lives.Score(
                request.LiveId,
                call.UserId,
                new KingdomUserData
                {
                    UserName = call.User.Name,
                    UserIconURL = call.User.ProfileImageUrl,
                    Point = (byte)Math.Min(theft.Cheese, byte.MaxValue),
                }
            );
    }

    static void Complete(
        Call call,
        AppLiveGameKingdomCompleteRequest request,
        AppLiveGameKingdomCompleteResponse answer
    )
    {
        var (host, cheese) = (Find(call, request), TheftOf(call, request).Cheese);
        answer.ScoreBoards = KingdomHost.Boards;
        answer.Rank = host.RankOf(cheese);
        // Who left and came back has played too.
        var hasPlayed = request.PlayedGame || cheese > 0;
        // Takes the last row whose threshold is reached, so the rows must rise by score and the
        // first must start at 0 or below. Who played but brought nothing gets the points of that
        // lowest reached row.
        answer.Point = hasPlayed ? answer.ScoreBoards.Last(row => row.FromScore <= cheese).Point : 0;
        answer.TotalPoint = LiveGames.Earn(call, request, request.RoundSettingId, answer.Point, answer);
    }

    /// <summary>
    /// What one player has done in one game, saved between calls.
    /// </summary>
    [Serializable]
    class Theft
    {
        public int Cheese;
        /// <summary>
        /// The highest count of cheese that has earned points. It only grows, even when `Cheese`
        /// starts again from 0.
        /// </summary>
        public int Paid;
        public int[] Bought = [];
        /// <summary>
        /// The time of the last trip that counted. It starts far in the past, so the first trip
        /// doesn't have to wait.
        /// </summary>
        public DateTime BroughtAt;
    }
}
