/*
 * Leads the client from its first request into the game. Provision, title, top and time are open
 * to visitors, while login, game info and the balance need a user. The top request and the login
 * share LoginData, which gives a visitor a reduced set. Login first brings the user's records up
 * to date and then reads them for the answer. After that the client asks for game info at the
 * interval it is told, and gets coming lives, balance and notices.
 */
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>From the first request to the login: the state of the service, the title, the time, the master data.</summary>
static class StartRules
{
    const int HeartbeatSeconds = 60;

    /// <summary>Whose lives a new player sees, one after another.</summary>
    static readonly int[] OpeningPerformers = [1, 2, 3];

    /// <summary>The most that may be spent in a month, in yen.</summary>
    static readonly AgeLimitationSettings[] AgeLimits =
    [
        new()
        {
            // The bands follow each other without a gap, 0 to 15, 16 to 19 and 20 to 200, so when
            // one end moves, its neighbour has to move too. They reach the client with LoginData.
            FromAge = 0,
            ToAge = 15,
            Charge = true,
            ChargeLimit = 5000,
        },
        new()
        {
            FromAge = 16,
            ToAge = 19,
            Charge = true,
            ChargeLimit = 20000,
        },
        new()
        {
            FromAge = 20,
            ToAge = 200,
            Charge = true,
            ChargeLimit = 0,
        },
    ];

    public static void AddTo(Rules rules)
    {
        rules.AddOpen<GameProvisionRequest, GameProvisionResponse>(Provision);
        rules.AddOpen<GameTitleRequest, GameTitleResponse>(
            (call, _, answer) =>
            {
                answer.BgmId = (int)SoundId.BGM.Title;
                answer.IsPlayMovie = true;
            }
        );
        rules.AddOpen<GameTopRequest, GameTopResponse>(
            (call, _, answer) =>
            {
                // There is no account yet, so a made-up visitor stands in for the user.
                answer.LoginDataSet = LoginData(call, Newcomer.Visitor());
                answer.Tips = call.Master.Tables.Tips;
                answer.TutorialTextureType = TextureType.Shiny;
                answer.TutorialEnemy = Opponents.First(call);
                // The opponent has to be set before this line, as his gift is looked up by the id
                // he carries. First throws if the table doesn't have it.
                answer.TutorialGiftItem = call.Master.Tables.GiftItemList.First(gift =>
                    gift.Id == answer.TutorialEnemy.GiftItemId
                );
                answer.TutorialLiveGiftItemList = call.Master.Tables.GiftItemList;
                answer.TutorialLiveOrnamentItemList = call.Master.Tables.OrnamentItemList;
                answer.TutorialLiveOrnamentItemSetList = call.Master.Tables.OrnamentItemSetList;
                answer.TutorialLiveDataList =
                [
                    .. OpeningPerformers.Select(performer =>
                    {
                        var live = LiveShop.Trial(call, performer);
                        // The trial live gets the address of the opening in place of its own
                        // resource.
                        live.CdnResource = call.Server.Lives.Opening(performer, call.Server.Address);
                        return new TutorialLiveDataSet { PellomaId = performer, LiveDataSet = live };
                    }),
                ];
            }
        );
        rules.AddOpen<TimeTopRequest, TimeTopResponse>(
            (call, _, answer) =>
            {
                answer.Time = answer.RealTime = call.Now;
                // Milliseconds since 1970 in UTC. DateTimeOffset takes a time that isn't marked as
                // UTC for the server's local time, so the Kind of call.Now matters here.
                answer.Unixtime = answer.RealUnixtime = new DateTimeOffset(call.Now).ToUnixTimeMilliseconds();
            }
        );
        rules.Add<UserTopRequest, UserTopResponse>(Login);
        rules.Add<GameUpdateGameInfoRequest, GameUpdateGameInfoResponse>(
            (call, _, answer) =>
            {
                answer.NextHeartbeatIntervalSeconds = HeartbeatSeconds;
                answer.LiveList = LiveRules.Coming(call);
                // Needs at least one coming live: the first gives both the thumbnail and the top
                // banner, and an empty list would fail here.
                answer.LiveThumbnail = LiveRules.Thumbnail(answer.LiveList[0]);
                answer.ListTopBannerLiveId = answer.LiveList[0].Id;
                answer.DeviceSyncInfo = Balance(call);
                // The text is its own id, so a changed notice arrives under a new id and a
                // repeated one under the same. An empty notice isn't sent.
                if (call.Server.Notice is { Length: > 0 } notice)
                    answer.GeneralNotification = new GeneralNotification
                    {
                        GeneralNotificationId = notice,
                        Message = notice,
                    };
            }
        );
        rules.Add<UserDeviceSyncInfoRequest, UserDeviceSyncInfoResponse>(
            (call, _, answer) => answer.DeviceSyncInfo = Balance(call)
        );
    }

    /// <summary>
    /// Tells the client which files and tables to load, by manifest hash, version and summaries,
    /// and passes on the state set in Troubles.
    /// </summary>
    static void Provision(Call call, GameProvisionRequest request, GameProvisionResponse answer)
    {
        var tables = call.Server.Tables;
        answer.Hash = call.Server.ManifestHash;
        answer.Time = call.Now;
        answer.FixedDataVersion = tables.Version;
        answer.FixedDataSummaries = tables.Summaries;
        answer.FixedDataPlatformType = FixedDataPlatformType.Windows;
        var troubles = call.Server.Troubles;
        answer.RecommendVersionUpdate = troubles.RecommendUpdate;
        answer.IsStopUserRegister = troubles.RegistrationStopped;
        // The page "opening_soon" is looked up just while the service hasn't started, so it has to
        // be there by then.
        if (troubles.NotStarted)
            answer.TwitterContent = new ImportantNews
            {
                Title = "もうすぐ、町がひらきます",
                Contents = [.. call.Master.Pages["opening_soon"]],
            };
    }

    static void Login(Call call, UserTopRequest request, UserTopResponse answer)
    {
        var user = call.User;
        user.LastLoginAt = call.Now;
        call.Save(user);
        // These four steps come before LoginData and UserState.Load, so that what they change in
        // the store is already in the answer. A new step of this kind belongs here too.
        Garage.ReplaceLostParts(call);
        RobotSkills.Renew(call);
        Fans.Renew(call);
        YellBook.CompleteBosses(call);
        answer.LoginDataSet = LoginData(call, user);
        // The base of the answer, read from the store. The lists of quests, consumables and gifts
        // are replaced below by ones made for the client.
        answer.UserDataSet = UserState.Load(call.Server.Store, call.UserId);
        // Sees the set as it was loaded, before those three lists are replaced.
        LostThings.Tell(call.Master, answer.UserDataSet);
        answer.UserDataSet.UserQuests = [.. Quests.Records(call)];
        answer.UserDataSet.UserConsumableItems = [.. ItemRules.Bag(call)];
        // Gifts that `gifts.csv` no longer has wait out of sight too: nobody could throw them.
        answer.UserDataSet.UserGiftItems =
        [
            .. call.All<UserGiftItem>()
                .Where(held => call.Master.Tables.GiftItemList.GetGift(held.GiftItemId) is not null),
        ];
        answer.UserDataSet.PreferredTips = PreferredTips.For(call);
    }

    /// <summary>
    /// Used for the title and for the login. The user is passed in because the title has just a
    /// made-up one.
    /// </summary>
    static LoginDataSet LoginData(Call call, User user)
    {
        var master = call.Master;
        // Most of this is master data, the same for all users. A visitor gets no lives and the
        // episode of the first part of the story, as he has no progress to read. Settings that
        // were never saved come from Newcomer, as in SettingRules.
        return new LoginDataSet
        {
            User = user,
            UserHash = user.Id,
            UserSetting = call.Find<UserSetting>() ?? Newcomer.Setting(),
            ItemList = master.Items,
            ConsumableItemList = master.ConsumableItems,
            Pellomas = master.Performers,
            PresentCount = Presents.Waiting(call).Length,
            MyRoomRequireRank = 1,
            MyRoomSetting = RoomShop.Setting,
            MyRoomCatalogList = master.Furnishings.Catalogues,
            UserPellomaStatusList = [.. call.All<UserPellomaStatus>()],
            LiveList = call.IsVisitor ? [] : LiveRules.Coming(call),
            ClientMapSetting = master.MapSetting,
            ClientConstantDataList = master.Constants,
            UserParameterInfoList = master.Parameters,
            StationCityIds = master.Tables.StationCityIds,
            Episode = call.IsVisitor ? master.Story[0].Episode : Story.Episode(call, Story.Part(call)),
            DefaultColors = Newcomer.Colors,
            LiveShopItemCategoryInfoList = master.LiveShopTabs,
            Time = call.Now,
            AgeLimitationSettingsList = AgeLimits,
            PrivacyPolicyUrl = call.Server.Address + "/web/tos/privacy",
            AccountAuthUrl = call.Server.Address + "/web/tos/terms",
            VrAppInstallUrl = "",
            IsActiveMileage = true,
        };
    }

    /// <summary>
    /// What the user owns in gold and items, read afresh from the store for the regular game info
    /// and for a sync request. It expects a UserCurrentGold record for the user.
    /// </summary>
    static DeviceSyncInfo Balance(Call call) =>
        new() { CurrentGold = call.Find<UserCurrentGold>()!, UserItems = [.. call.All<UserItem>()] };
}
