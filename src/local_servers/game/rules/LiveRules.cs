using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The lobby of the lives: what is on, what comes, and the way in.</summary>
static partial class LiveRules
{
    const int HeartbeatSeconds = 15,
        ClapsForEffect = 100;

    /// <summary>Before the end of a live: who pays later would stand before a closed door.</summary>
    static readonly TimeSpan LastSale = TimeSpan.FromMinutes(1);

    static readonly CutInBannerSetting Banners = new()
    {
        DisplayInSeconds = 0.24f,
        DisplaySecondsForCutin = 2.5f,
        DisplaySecondsForCutInAndComment = 4,
        DisplayOutSeconds = 0.24f,
    };

    public static void AddTo(Rules rules)
    {
        rules.Add<LiveListRequest, LiveListResponse>(
            (call, _, answer) =>
            {
                answer.LiveList = Coming(call);
                answer.ListTopBannerLiveId = answer.LiveList[0].Id;
            }
        );
        rules.Add<LivePreJoinRequest, LivePreJoinResponse>(
            (call, request, answer) =>
            {
                var live = answer.Live = Find(call, request.LiveId);
                // His list may be a minute old: he needn't leave home to stand before a closed door.
                if (live.State == LiveStatusState.After)
                    throw new Refusal(ErrorType.Notification, TellOfEnd(call, live));
                if (live.State == LiveStatusState.Discontinued)
                    answer.LiveJoinErrorType = LiveJoinErrorType.EmergencyStop;
                if (IsClosed(call, live))
                    answer.LiveJoinErrorType = LiveJoinErrorType.NotSatisfyPrivateLivecondition;
                answer.LiveInitialize = LiveMedia.Initialize(call, answer.Live);
            }
        );
        rules.Add<LiveJoinRequest, LiveJoinResponse>(Join);
        rules.Add<LiveBuyLiveRequest, LiveBuyLiveResponse>(Buy);
        rules.Add<LiveTogglePushNotificationRequest, LiveTogglePushNotificationResponse>(
            (call, request, _) =>
                call.Change(
                    new UserLive { LiveId = Find(call, request.LiveId).Id, EnabledPushNotification = request.Enable }
                )
        );
        rules.Add<LiveBroadcastStatusRequest, LiveBroadcastStatusResponse>(
            (call, request, answer) =>
                (answer.Live, answer.NextHeartbeatIntervalSeconds) = (Find(call, request.LiveId), HeartbeatSeconds)
        );
        rules.Add<LiveHeartbeatHeartbeatRequest, LiveHeartbeatHeartbeatResponse>(
            (call, request, answer) =>
            {
                var live = answer.Live = Find(call, request.LiveId);
                SendHomeFromStopped(live);
                answer.NextHeartbeatIntervalSeconds = HeartbeatSeconds;
                answer.CurrentUnixtime = answer.CurrentRealUnixtime = new DateTimeOffset(call.Now).ToUnixTimeSeconds();
                answer.MyRankingUser = Fans.RowOf(call.User, Fans.Ranking(call, live));
                LiveRewards.ForgetSeen(call);
                (answer.TotalPoint, answer.GrantedPoint) = LiveRewards.Tell(call, live, answer);
                answer.CdnResource = LiveMedia.Resource(call, live);
                See(call, live);
                call.Server.Lives.Announce(live.Id, call.Server.Notice);
            }
        );
        rules.Add<LiveFailInfoRequest, LiveFailInfoResponse>(
            (call, request, answer) =>
            {
                answer.Live = Find(call, request.LiveId);
                // Nobody comes in any more, so he needn't be asked whether to try again.
                if (answer.Live.State == LiveStatusState.After)
                    throw new Refusal(ErrorType.BackToLiveList, TellOfEnd(call, answer.Live));
            }
        );
        rules.Add<PhoneAnswerCallableEnqueteRequest, PhoneAnswerCallableEnqueteResponse>(
            (call, request, _) => call.Server.Lives.Apply(request.LiveId, call.UserId)
        );
        rules.Add<LiveEndViewingRequest, LiveEndViewingResponse>(
            (call, request, answer) =>
            {
                call.Server.Lives.Leave(request.LiveId, call.UserId);
                LiveRewards.ForgetSeen(call);
                // Trailers are only for those who stay until the end.
                if (Find(call, request.LiveId) is { State: LiveStatusState.After or LiveStatusState.Finish } live)
                    answer.Trailers = Trailers.After(call, live);
            }
        );
        AddArchiveTo(rules);
    }

    /// <summary>The live as this user sees it: bought or not.</summary>
    public static LiveForUser Find(Call call, int id) =>
        Own(
            call,
            call.Server.Programme.Find(id, call.Now)
                ?? throw new Refusal(ErrorType.Notification, "このライブは、もう見つかりません。")
        );

    /// <summary>A live in which viewers can do something now.</summary>
    public static LiveForUser OnAir(Call call, int id) =>
        Find(call, id) is { IsOnAired: true } live
            ? live
            : throw new Refusal(ErrorType.Notification, "このライブは、おわりました。");

    /// <summary>What the home shows of a live.</summary>
    public static HomeLiveThumbnail Thumbnail(LiveForUser live) =>
        new()
        {
            ThumbnailId = live.ThumbnailId,
            ThumbnailPath = "",
            State = live.State,
        };

    /// <summary>The current live and those that follow. The current one is left out when only its private part is left and this user may not enter.</summary>
    public static LiveForUser[] Coming(Call call)
    {
        // The audience follows the story of whoever looks at the list.
        call.Server.Lives.Missing = Story.Part(call).Away;
        var lives = Array.ConvertAll(call.Server.Programme.Coming(call.Now), live => Own(call, live));
        return IsClosed(call, lives[0]) ? lives[1..] : lives;
    }

    /// <summary>The live with this user's own state: whether he has bought it, and at no cost when he brings a gift for the story. Lives to come keep their price, since he will have given it by then.</summary>
    static LiveForUser Own(Call call, LiveForUser live)
    {
        live.Purchased = call.Find<Ticket>(live.Id.ToString()) is not null;
        if (!live.Purchased && live.State != LiveStatusState.Init && Story.LeadsToLive(call))
            live.CostItem = CommonItem.Of(CommonItemType.Gold, 0, amount: 0);
        if (live.State is LiveStatusState.Live or LiveStatusState.LivePrivate)
            live.State = call.Server.Troubles.Live ?? live.State;
        return live;
    }

    /// <summary>True for a private live when this user hasn't taken part enough to come in.</summary>
    static bool IsClosed(Call call, LiveForUser live) =>
        live.State == LiveStatusState.LivePrivate && !LiveMedia.HearsSecrets(call, live.Id);

    /// <summary>Refuses a request for a live that was stopped. By the code the client knows that it has to leave, and says why at home.</summary>
    static void SendHomeFromStopped(LiveForUser live)
    {
        const int stopped = 2;
        if (live.State == LiveStatusState.Discontinued)
            throw new Refusal(ErrorType.TransferErrorCode, "このライブは、中止になりました。", stopped);
    }

    /// <summary>Refuses whoever can't come in now, before he pays for it.</summary>
    static void CheckDoor(Call call, LiveForUser live)
    {
        SendHomeFromStopped(live);
        if (IsClosed(call, live))
            throw new Refusal(ErrorType.Notification, $"いまは、ないしょ話の時間です。{Next(call, live)}");
        if (
            live.State
            is not (
                LiveStatusState.Ready
                or LiveStatusState.Live
                or LiveStatusState.LivePrivate
                or LiveStatusState.Error
            )
        )
            throw new Refusal(
                ErrorType.Notification,
                live.State switch
                {
                    LiveStatusState.Init => "このライブは、まだはじまっていません。",
                    _ => TellOfEnd(call, live),
                }
            );
    }

    static string TellOfEnd(Call call, LiveForUser live) =>
        $"このライブは、おわりました。アーカイブで、また見られます。{Next(call, live)}";

    /// <summary>When the doors open again, for who stands before closed ones.</summary>
    static string Next(Call call, LiveForUser live)
    {
        var next = Math.Max(call.Server.Programme.Current(call.Now).Id, live.Id + 1);
        return Programme.StartOf(next) is var start && start > call.Now
            ? $"つぎのライブは、{start:H:mm}からです。"
            : "つぎのライブが、もうはじまっています。";
    }

    static void Join(Call call, LiveJoinRequest request, LiveJoinResponse answer)
    {
        var live = answer.Live = Find(call, request.LiveId);
        CheckDoor(call, live);
        if (live.CostItem.Amount > 0 && !live.Purchased)
            throw new Refusal(ErrorType.Notification, "このライブには、きっぷがいります。");
        // Who came in with a gift keeps his seat when it is given.
        if (Story.LeadsToLive(call) && call.Server.Programme.RowOf(live.Id).CostItem.Amount > 0)
            call.Save(new Ticket { LiveId = live.Id }, live.Id.ToString());
        var isNew = call.Find<Visit>(live.Id.ToString()) is null;
        if (isNew)
        {
            call.Save(new Visit { LiveId = live.Id, HasLessons = HasLessons(call) }, live.Id.ToString());
            Medals.Count(call, live, Medals.Deed.Watch, 1);
        }
        Letters.ThankForLive(call, live);
        // He may come from the town, after a month's end.
        Fans.Renew(call);
        answer.AuthInfo = LiveMedia.Admit(call, live);
        answer.LiveDataSet = DataSet(call, live);
        answer.LiveDataSet.LiveType = request.Fallback ? LiveType.Cdn : LiveType.Dorne;
        answer.LiveDataSet.HasSentOpinion = !ViewerRules.AsksForOpinion(call, live.Id);
        if (isNew)
            call.Server.Lives.Come(live.Id, call.User, Medals.TimesOf(call, live.PellomaId, Medals.Deed.Watch));
    }

    /// <summary>Tells the performers that this user is there and can play with them. In his first live he can't: it is for the lessons and the first gift.</summary>
    static void See(Call call, LiveForUser live)
    {
        if (!HasLessons(call) && call.Find<Visit>(live.Id.ToString())?.HasLessons != true)
            call.Server.Lives.See(live.Id, call.User, call.Find<UserSetting>()?.IsRejectCall != true);
    }

    /// <summary>Called when the user may have changed whether he takes calls. Lessons, recordings and settings outside of a live call it too.</summary>
    public static void TellOfCalls(Call call, int live)
    {
        if (call.Server.Programme.Find(live, call.Now) is { IsOnAired: true } onAir)
            See(call, onAir);
    }

    /// <summary>True until the user has had the first live's lessons. The one about gifts doesn't count, since he may never open them.</summary>
    static bool HasLessons(Call call) => !call.HasDone(DividedTutorialFlag.LiveView);

    static LiveDataSet DataSet(Call call, LiveForUser live)
    {
        var rewards = LiveRewards.Of(call, live.Id);
        return new LiveDataSet
        {
            LivePoint = Fans.PointsInLive(call, live.Id),
            LiveInitialize = LiveMedia.Initialize(call, live),
            CdnResource = LiveMedia.Resource(call, live),
            CdnCacheKey = live.Id.ToString(),
            CrackerSetting = new CrackerSetting { CounterEffectIntervalCount = ClapsForEffect },
            CutInBannerSetting = Banners,
            RankingPlate = Fans.Plate(call, live)!,
            HasSentOpinion = true,
            LiveShopCategoryList = LiveShop.Tabs(call),
            LiveGamePrepares = LiveGames.Prepare(call, live),
            LiveShopDataList = LiveShop.Of(call, live),
            UsedOrnamentItemList = Wardrobe.Of(call, live.Id).Items,
            UsedOrnamentItemSetList = Wardrobe.Of(call, live.Id).Sets,
            LivePointSetting = new LivePointSetting
            {
                GaugeRewards = rewards,
                MaxPoint = rewards[^1].Point,
                CommentLevelSettings = Fans.LevelSettings,
                LivePointResetTime = new DateTime(call.Now.Year, call.Now.Month, 1).AddMonths(1),
            },
        };
    }

    static void Buy(Call call, LiveBuyLiveRequest request, LiveBuyLiveResponse answer)
    {
        var live = Find(call, request.LiveId);
        CheckDoor(call, live);
        if (!live.Purchased)
        {
            if (live.OnAirScheduleEndAt - call.Now < LastSale)
                throw new Refusal(ErrorType.Notification, "このライブは、もうすぐおわります。アーカイブで見られます。");
            if (live.CostItem.Type == CommonItemType.Gold)
                call.PayGold(live.CostItem.Amount, request.BeforeAmount);
            else
                call.PayItem(live.CostItem.Id, live.CostItem.Amount, $"{live.CostItem.Name}がいります。");
            call.Save(new Ticket { LiveId = live.Id }, live.Id.ToString());
        }
        answer.Live = Find(call, request.LiveId);
    }

    /// <summary>The user has been in this live.</summary>
    [Serializable]
    class Visit
    {
        public int LiveId;

        /// <summary>True when the user hadn't had the lessons yet as he came in.</summary>
        public bool HasLessons;
    }

    /// <summary>What lets a user into a live that costs something.</summary>
    [Serializable]
    class Ticket
    {
        public int LiveId;
    }
}
