/*
 * Checks the lives against a real server on a temporary folder: entrance and tickets, gifts and
 * ranking, duels, shop, recordings, and what is told at home afterwards. Most tests let `Begin`
 * move the clock into a live of the wanted kind, join it, act by requests or directly on
 * `host.Game`, then move the clock and compare the answers. Two registered clients let one viewer
 * see what the other has done. Since states, rewards and messages depend on the clock and on what
 * was asked before, the order of the steps matters.
 */
using Brevant.Net;
using LocalServers;
using LocalServers.Game;
using LocalServers.Performers;
using LocalServers.Tables;

namespace Tests.LocalServers;

/// <summary>Two viewers in the lives of a day.</summary>
public sealed class LiveTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Not readonly, because one test stops the host and starts another on the same folder.
    /// </summary>
    ServerHost host;
    readonly ServerClient game,
        other;

    public LiveTests()
    {
        host = TestServers.Start(folder);
        game = new ServerClient(host.Url);
        other = new ServerClient(host.Url);
        game.Register();
        other.Register();
    }

    /// <summary>
    /// The folder goes last, after the host that keeps its data there has stopped.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        other.Dispose();
        host.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Sends a request at each use, so the states fit the clock of that moment. The tests take the
    /// first entry for the live that is running or comes next.
    /// </summary>
    LiveForUser[] Lives => game.Send(new LiveListApi())!.LiveList;

    /// <summary>Waits for the middle of a live, some days if need be.</summary>
    LiveForUser Begin(Func<LiveForUser, bool> which)
    {
        // Looks in steps of two hours, 168 times at most. It takes only lives that haven't begun,
        // so a second call finds another one and doesn't return to the running one.
        for (var hours = 0; hours < 14 * 24; hours += 2)
        {
            if (Lives.FirstOrDefault(live => live.State == LiveStatusState.Init && which(live)) is { } live)
            {
                // The live is returned as it was listed before its start: its `State` still says
                // `Init`, although the clock now stands three minutes into it. Ask `Lives` for the
                // present state.
                host.Game.Clock.Now = live.OnAirScheduleStartAt!.Value.AddMinutes(3);
                return live;
            }
            host.Game.Clock.Now += TimeSpan.FromHours(2);
        }
        throw new InvalidOperationException("no such live in two weeks");
    }

    /// <summary>
    /// Gives null when the server doesn't let him in, which is how the tests recognise a closed
    /// door.
    /// </summary>
    LiveJoinResponse? Join(int live) => game.Send(new LiveJoinApi { Param = { LiveId = live } });

    [Fact]
    public void The_best_seat_costs_its_own_ticket()
    {
        var live = Begin(live => live.CostItem.Type == CommonItemType.Item);
        var buy = new LiveBuyLiveApi { Param = { LiveId = live.Id } };
        Assert.Null(game.Send(buy));

        // Puts one ticket straight into the store, under the item's id as its key; the purchase
        // then leaves a row with amount 0.
        host.Game.Store.Save(
            game.User!.Id,
            new UserItem { ItemId = live.CostItem.Id, Amount = 1 },
            $"{live.CostItem.Id}"
        );
        Assert.Equal(0, game.Send(buy)!.UserDataSet!.UserItems!.Single().Amount);
        Assert.Equal(live.Id, Join(live.Id)!.Live.Id);
    }

    [Fact]
    public void Who_brings_the_storys_bouquet_needs_no_ticket_and_keeps_his_seat()
    {
        var live = Begin(live => live.CostItem.Type == CommonItemType.Item);
        // Proves first that the door is closed without a ticket, so that the later joins are due
        // to the story.
        Assert.Null(Join(live.Id));
        var store = host.Game.Store;
        store.Save(game.User!.Id, new UserMainEpisode { MainEpisodeId = 1, Cleared = true });
        // Those to come keep their price: by then he has given it.
        Assert.All(Lives, one =>
            Assert.True(one.CostItem.Amount == 0 || one.State == LiveStatusState.Init && one.Id != live.Id)
        );
        Assert.NotNull(Join(live.Id));
        // When the story has gone on to episode 2 his seat remains, while other lives cost
        // something again.
        store.Save(game.User.Id, new UserMainEpisode { MainEpisodeId = 2 });
        Assert.NotNull(Join(live.Id));
        Assert.Contains(Lives, one => one.CostItem.Amount > 0);
    }

    [Fact]
    public void A_ticket_is_paid_once_and_opens_its_live_while_that_runs()
    {
        var live = Begin(live => live.CostItem is { Type: CommonItemType.Gold, Amount: > 0 });
        var gold = 300;
        Assert.Null(Join(live.Id));
        for (var i = 0; i < 2; i++)
        {
            var answer = game.Send(new LiveBuyLiveApi { Param = { LiveId = live.Id, BeforeAmount = gold } });
            // The second purchase is answered without gold when nothing is charged, so the last
            // known amount is kept. With a cost of 100, say, both rounds end at 200.
            gold = answer!.UserDataSet?.CurrentGold?.Gold ?? gold;
        }
        Assert.Equal(300 - live.CostItem.Amount, gold);
        Assert.Equal(live.Id, Join(live.Id)!.Live.Id);
        // Together with the three minutes from `Begin` this is 18 minutes after the start, when
        // the ticket no longer opens the door.
        host.Game.Clock.Now = host.Game.Clock.Now.AddMinutes(15);
        Assert.Null(Join(live.Id));
    }

    /// <summary>The game asks when its line to the live breaks, or doesn't come about. With an answer it would let him try again.</summary>
    [Fact]
    public void Who_comes_in_the_moment_of_its_end_is_sent_back()
    {
        var live = Begin(_ => true);
        LiveFailInfoResponse? Ask() => game.Send(new LiveFailInfoApi { Param = { LiveId = live.Id } });
        Assert.NotNull(Ask());
        // Null is the wanted answer here: it is what sends the viewer back.
        host.Game.Clock.Now = live.OnAirScheduleEndAt!.Value.AddSeconds(5);
        Assert.Null(Ask());
    }

    [Fact]
    public void Nobody_pays_for_a_live_that_is_over()
    {
        static bool Costs(LiveForUser live) => live.CostItem is { Type: CommonItemType.Gold, Amount: > 0 };
        // The server refuses a purchase when `BeforeAmount` isn't what he has.
        LiveBuyLiveResponse? Buy(int live) =>
            game.Send(new LiveBuyLiveApi { Param = { LiveId = live, BeforeAmount = 300 } });
        var missed = Begin(Costs).Id;
        // The end is read from a fresh list, as it stands once the live has begun.
        var end = Lives.First(live => live.Id == missed).OnAirScheduleEndAt!.Value;
        // Seconds from the end: 50 before it, the live still runs but a purchase is refused
        // already, as it is after the end.
        foreach (var later in (int[])[-50, 1, 120])
        {
            host.Game.Clock.Now = end.AddSeconds(later);
            Assert.Null(Buy(missed));
        }
        // The purchase with 300 goes through in another live, which shows that the refusals came
        // from the time and took no gold.
        Assert.NotNull(Buy(Begin(Costs).Id));
    }

    [Fact]
    public void A_yell_is_spent_and_its_points_stand_in_the_ranking_that_others_see()
    {
        var live = Begin(live => live.CostItem.Amount == 0);
        var set = Join(live.Id)!.LiveDataSet;
        Assert.Equal(0, set.LivePoint);

        LiveConsumeItemResponse? Give(GiftItemTransmitType type, int before) =>
            game.Send(
                new LiveConsumeItemApi
                {
                    Param =
                    {
                        LiveId = live.Id,
                        ItemId = 3000002,
                        TransmitType = type,
                        BeforeAmount = before,
                        Message = "",
                    },
                }
            );
        // Both are refused over the amount: he owns none of the gift, and 299 isn't the 300 gold
        // that he has.
        Assert.Null(Give(GiftItemTransmitType.UserItem, 0));
        Assert.Null(Give(GiftItemTransmitType.Gold, 299));
        IEnumerable<UserGiftMessage> Thanks() =>
            game.Send(new GiftMessageListApi())!
                .GiftMessageSetList.Where(set => set.PellomaId == live.PellomaId)
                .SelectMany(set => set.PrivateUserGiftMessages)
                .Where(letter => letter.UserGiftMessageId.EndsWith("Gift"));
        var first = Give(GiftItemTransmitType.MemorialPiece, 20)!.TotalLivePoint;
        // Nobody knows who a newcomer is.
        Assert.Empty(Thanks());
        const int partAfterFirstChapter = 3;
        // From this part of the story on a gift is answered by a letter; the one given before it
        // must stay without.
        Story.BeginAt(host.Game.Store, game.User!.Id, partAfterFirstChapter);
        var second = Give(GiftItemTransmitType.Gold, 300)!.TotalLivePoint;
        Assert.True(first > 0 && second > first);
        Assert.Single(Thanks());

        // Asked by the other viewer, so it shows what is public and not what the giver alone sees.
        RankingUser[] Ranking(int amount, int page) =>
            other
                .Send(
                    new RankingShowApi
                    {
                        Param =
                        {
                            RankingType = RankingType.Live,
                            RankingId = live.Id.ToString(),
                            Amount = amount,
                            Page = page,
                        },
                    }
                )!
                .RankingUsers;
        // A comment earns points too, which brings the second viewer into the ranking.
        other.Send(new LiveSendMessageApi { Param = { LiveId = live.Id, Message = "いい夜" } });
        // The town's people go on giving as time passes.
        host.Game.Clock.StandAt(host.Game.Clock.Now);
        // The clock stands still from here, so that this list and the one-row page below can be
        // compared.
        var all = Ranking(100, 1);
        // The town's people are between them.
        Assert.Equal(
            [game.User!.Id, other.User!.Id],
            all.Select(row => row.UserId).Where(user => !host.Game.Master.Neighbours.Any(one => one.Id == user))
        );
        Assert.Equal(second, all.Single(row => row.UserId == game.User.Id).Score);
        // Pages count from 1: with one row to a page, page 2 is the second row of the full list.
        Assert.Equal(all[1].UserId, Assert.Single(Ranking(1, 2)).UserId);
    }

    [Fact]
    public void What_is_given_in_a_live_counts_for_all_its_performers_and_nobody_dresses_who_has_left()
    {
        var live = Begin(live => live.Title == "ふたりのダンス部");
        Join(live.Id);
        game.Send(new LiveSendMessageApi { Param = { LiveId = live.Id, Message = "いいね" } });
        var evening = host.Game.Lives.PlaybillOf(live.Id).Acts().ToArray();
        // The performer who belongs to the live but isn't in the cast of its last act. `Single`
        // demands that there is just one.
        var gone = live.PellomaIds.Except(evening[^1].Act.Cast).Single();
        // A tenth of a second into the last act she is gone: no points, and the 300 gold stay
        // untouched.
        Assert.Equal((0, 300), Buy(gone, evening[^1].Tick + 100));
        // The clock goes back to the start of the act before, where she can still be dressed.
        var (points, gold) = Buy(gone, evening[^2].Tick);
        Assert.True(points > 0 && gold < 300);
        // The costume was bought for one performer, yet all of them must have its points, plus the
        // 5 of the comment.
        Assert.Equal(
            live.PellomaIds.Select(_ => points + 5),
            live.PellomaIds.Select(performer =>
                game.Send(
                    new RankingShowApi
                    {
                        Param =
                        {
                            RankingType = RankingType.Pelloma,
                            RankingId = $"{performer}",
                            Amount = 100,
                        },
                    }
                )!.MyRankingUser.Score
            )
        );

        (int Points, int Gold) Buy(int performer, int tick)
        {
            // Ticks of the playbill are milliseconds that begin at `FirstTick`, so that is taken
            // off before they are added to the scheduled start.
            host.Game.Clock.Now = live.OnAirScheduleStartAt!.Value.AddMilliseconds(tick - Playbill.FirstTick);
            var article = host.Game.Master.Tables.OrnamentItemSetList.First(set => set.PellomaId == performer);
            var bought = game.Send(
                new LiveUseOrnamentWithBuyApi
                {
                    Param =
                    {
                        LiveId = live.Id,
                        ShopItemId = article.OrnamentItemSetId,
                        BeforeAmount = 300,
                    },
                }
            );
            // A new user's 300 gold needn't have a row in the store, hence the fallback. The
            // points are those printed on the article, not read from the answer.
            return (
                bought is null ? 0 : article.LivePoint,
                host.Game.Store.Find<UserCurrentGold>(game.User!.Id)?.Gold ?? 300
            );
        }
    }

    [Fact]
    public void Behind_closed_doors_only_who_has_the_points_comes_in()
    {
        var live = Begin(live => live.Title == "ルリとミカンの反省会");
        var rewards = Join(live.Id)!.LiveDataSet.LivePointSetting.GaugeRewards;
        Assert.Contains(rewards, reward => reward is { Type: LiveGaugeRewardType.PrivateLiveFinalized, Point: 100 });
        // Reports a duel won by the viewer, which is worth more than the 100 points that the
        // private part asks for. The points are left uncollected on purpose.
        DuelResults.Report(host.Game, live.Id, $"result {game.User!.Id} Player 0 0 0");
        // Goes on in steps of two seconds until the public part has ended, so that it stops at the
        // beginning of the private one.
        while (Lives[0].State == LiveStatusState.Live)
            host.Game.Clock.Now += TimeSpan.FromSeconds(2);

        // He comes back from a duel whose points nobody has asked for yet.
        LivePreJoinResponse Ask(ServerClient viewer) =>
            viewer.Send(new LivePreJoinApi { Param = { LiveId = live.Id } })!;
        Assert.Equal(LiveStatusState.LivePrivate, Lives[0].State);
        Assert.Equal(LiveJoinErrorType.None, Ask(game).LiveJoinErrorType);
        Assert.NotNull(Join(live.Id));
        Assert.Equal(LiveJoinErrorType.NotSatisfyPrivateLivecondition, Ask(other).LiveJoinErrorType);
        Assert.Null(other.Send(new LiveJoinApi { Param = { LiveId = live.Id } }));
        // Whoever stays outside sees the following live at the head of his list, while the first
        // viewer still has this one.
        Assert.Equal(live.Id + 1, other.Send(new LiveListApi())!.LiveList[0].Id);

        // Once it is over, nobody is sent on his way any more.
        while (Lives[0].Id == live.Id)
            host.Game.Clock.Now += TimeSpan.FromSeconds(2);
        Assert.Null(Ask(game));
    }

    [Fact]
    public void Who_holds_a_bingo_card_is_promised_no_better_one()
    {
        // Sets the acts of the evening by hand, so that the live surely has a bingo, and only one
        // game for `Single` to find.
        host.Game.Lives.Acts = "ToyBox ToyBox bingo";
        var live = Begin(live => live.CostItem.Amount == 0);
        Assert.All(Cards(), card => Assert.True(card.Enable));
        var bingo = host.Game.Lives.GamesOf(live.Id).Single().SettingId;
        game.Send(new AppLiveGameBingoDrawCardApi { Param = { LiveId = live.Id, LiveGameSettingId = bingo } });
        Assert.All(Cards(), card => Assert.False(card.Enable));

        // Joins again at each call, because the rewards are told with the answer to joining.
        IEnumerable<LiveGaugeReward> Cards() =>
            Join(live.Id)!
                .LiveDataSet.LivePointSetting.GaugeRewards.Where(reward =>
                    reward.Type == LiveGaugeRewardType.BingoCardFinalized
                );
    }

    [Fact]
    public void Her_letter_of_thanks_comes_after_the_live_though_he_has_left_before()
    {
        var live = Begin(live => live is { CostItem.Amount: 0, PellomaIds.Length: 1 });
        Join(live.Id);
        // This visit also takes whatever else is waiting, and shows that no letter comes while the
        // live runs.
        Assert.Null(Told());
        // No request tells the server that he has left: the passing of the scheduled end must be
        // enough.
        host.Game.Clock.Now = live.OnAirScheduleEndAt!.Value;
        Assert.Equal(live.PellomaId, Told()?.PellomaId);

        UserGiftMessage? Told() => game.Visit().UserGiftMessage;
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(1, true)]
    public void Points_of_a_live_bring_a_special_BOSS_for_as_long_as_the_festival_lasts(
        int hoursLeft,
        bool staysForNext
    )
    {
        Story.BeginAt(host.Game.Store, game.User!.Id, 20);
        var live = Begin(live => live.CostItem.Amount == 0);
        var end = Festivals.BeganAt(host.Game.Clock.Now).AddDays(3);
        // The points are earned 30 hours or 1 hour before the festival ends.
        host.Game.Clock.Now = end.AddHours(-hoursLeft);
        Assert.False(IsThere());
        LiveRewards.Earn(Call(), live, 1000, new ResponseBase());
        Assert.True(IsThere());
        host.Game.Clock.Now = end.AddMinutes(1);
        // Earned 30 hours before the end, the BOSS is gone a minute after it; earned 1 hour
        // before, it stays on. Three days after the end it is gone in both cases.
        Assert.Equal(staysForNext, IsThere());
        host.Game.Clock.Now = end.AddDays(3);
        Assert.False(IsThere());

        bool IsThere() => Festivals.Info(Call(), [])!.UserSpecialBossFlag;
        // Makes a new call with an empty answer each time, so that no look depends on the one
        // before.
        Call Call() => new(host.Game, game.User!.Id, new ResponseBase());
    }

    /// <summary>The costume that a performer wears on an evening isn't sold then. When it returns to the shop it isn't marked as new.</summary>
    [Fact]
    public void Only_what_has_joined_the_shop_is_marked_until_it_is_looked_at()
    {
        int[] Worn(LiveForUser live) => host.Game.Lives.PlaybillOf(live.Id).Costumes;
        // Joins and lists the articles marked as new. Looking alone doesn't clear the marks; that
        // takes the request further down.
        int[] New(LiveForUser live) =>
            [
                .. Join(live.Id)!
                    .LiveDataSet.LiveShopDataList.SelectMany(tab => tab.ShopItems)
                    .Where(article => article.IsNew)
                    .Select(article => article.ShopItemId),
            ];
        var first = Begin(live => live is { CostItem.Amount: 0, PellomaIds.Length: 1 } && Worn(live).Length > 0);
        // One of her costumes that is on sale that evening, since what she wears is kept out of
        // the shop.
        var joining = host.Game.Master.Tables.OrnamentItemList.First(item =>
            item.PellomaId == first.PellomaId && !Worn(first).Contains(item.OrnamentItemId)
        );
        // Giving it to a performer who doesn't exist takes it out of the shop. This changes the
        // tables of the running host, so it must be undone below.
        joining.PellomaId = -1;
        Assert.Empty(New(first));
        Assert.Empty(New(first));
        joining.PellomaId = first.PellomaId;

        // In the second live the costumes worn in the first are back on sale and must not be
        // marked. The one that joins mustn't be worn, or it would be missing from the shop.
        var second = Begin(live =>
            live.CostItem.Amount == 0
            && first.PellomaIds.All(live.PellomaIds.Contains)
            && !Worn(live).Intersect([.. Worn(first), joining.OrnamentItemId]).Any()
        );
        var marked = New(second);
        Assert.Equal([joining.OrnamentItemId], marked);
        game.Send(new LiveUpdateShopBadgeFlagApi { Param = { ShopItemIds = marked } });
        Assert.Empty(New(second));
    }

    /// <summary>The request doesn't say which performer the costume is for.</summary>
    [Theory]
    [InlineData(CommonItemType.OrnamentItemSet, true)]
    [InlineData(CommonItemType.OrnamentItem, false)]
    public void A_costume_is_paid_once_an_evening_and_brings_the_points_that_stand_on_it(
        CommonItemType type,
        bool fitsAll
    )
    {
        var live = Begin(live => live is { CostItem.Amount: 0, PellomaIds.Length: > 1 });
        var tables = new MasterData(ServerSettings.FindContent()).Tables;
        (int Id, int Owner, int Points)[] all =
            type == CommonItemType.OrnamentItemSet
                ? [.. tables.OrnamentItemSetList.Select(set => (set.OrnamentItemSetId, set.PellomaId, set.LivePoint))]
                : [.. tables.OrnamentItemList.Select(one => (one.OrnamentItemId, one.PellomaId, one.LivePoint))];
        // Owner 0 stands for a costume that fits everybody; the other row takes one that belongs
        // to the second performer.
        var (id, _, points) = all.First(one => one.Owner == (fitsAll ? 0 : live.PellomaIds[1]));
        var article = Join(live.Id)!
            .LiveDataSet.LiveShopDataList.SelectMany(tab => tab.ShopItems)
            .First(article => (article.ItemType, article.ItemId) == (type, id));

        var bought = game.Send(
            new LiveUseOrnamentWithBuyApi
            {
                Param =
                {
                    LiveId = live.Id,
                    ShopItemId = article.ShopItemId,
                    BeforeAmount = 300,
                },
            }
        )!;
        // The purchase names no performer. That it succeeds with a costume of the second one shows
        // that the server finds out by itself whom it fits.
        Assert.Equal((points, 300 - article.Price), (bought.TotalLivePoint, bought.UserDataSet!.CurrentGold!.Gold));
        // Putting on what was bought leaves the total as it is: the points aren't counted again.
        Assert.Equal(points, PutOn(live.PellomaIds[1])?.TotalLivePoint);
        // On the first performer the costume that fits all is accepted, still without new points,
        // while the one of her colleague is refused.
        Assert.Equal(fitsAll ? points : null, PutOn(live.PellomaIds[0])?.TotalLivePoint);
        // Only the story's bouquet is anonymous.
        var ranking = new RankingShowApi
        {
            Param =
            {
                RankingType = RankingType.Live,
                RankingId = $"{live.Id}",
                Amount = 100,
            },
        };
        Assert.Equal(game.User!.Name, game.Send(ranking)!.MyRankingUser.Name);

        LiveUseOrnamentResponse? PutOn(int performer) =>
            game.Send(
                new LiveUseOrnamentApi
                {
                    Param =
                    {
                        LiveId = live.Id,
                        ItemId = id,
                        ItemType = (int)type,
                        PellomaId = performer,
                    },
                }
            );
    }

    /// <summary>She plays on a device of her own, which has the machine's clock.</summary>
    [Fact]
    public void A_performer_plays_in_her_live_also_when_the_servers_are_a_day_ahead()
    {
        host.Game.Clock.Now = host.Game.Clock.Now.AddDays(1);
        var playbill = host.Game.Lives.PlaybillOf(
            Lives.First(live => host.Game.Lives.PlaybillOf(live.Id).Duel is not null).Id
        );
        using var live = new Broadcast(playbill) { Clock = host.Game.Clock };
        live.BeginAt(host.Game.Clock.Now);
        var task = new PartnerDesk(host.Game, new ServerSettings { DataFolder = folder }).Order(live, playbill.Duel!);
        // The beginning must be given in the machine's time: now minus `Began` has to equal the
        // tick of the live within a second. Had the server's clock been used, it would be off by a
        // day.
        Assert.InRange(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() - task.Began - live.Tick, -1000, 1000);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(20, true)]
    [InlineData(25, false)]
    public void What_somebody_has_watched_can_be_seen_again_for_a_day(int hours, bool isThere)
    {
        var live = Begin(live => live.CostItem.Amount == 0);
        Join(live.Id);
        // Counted from the scheduled end: after 20 hours the recording is listed, after 25 no
        // longer.
        host.Game.Clock.Now = live.OnAirScheduleEndAt!.Value.AddHours(hours);
        var list = game.Send(new LiveArchiveListApi())!.LiveArchiveList;
        Assert.Equal(isThere, list.Any(archive => archive.LiveArchiveId == live.Id));
        Assert.All(list, archive => Assert.True(archive.EndAt > host.Game.Clock.Now));
    }

    /// <summary>The performer falls in one of the next nights, and the evening ends early.</summary>
    [Fact]
    public void A_live_that_ends_early_makes_room_for_the_next()
    {
        host.Game.Lives.Acts = "zombie";
        LiveForUser night,
            now;
        do
        {
            night = Begin(live => live.CostItem.Amount == 0);
            Join(night.Id);
            // Four seconds before the planned end an evening without a fall is still running, and
            // the loop tries the next one. A state other than `Live` means that this one has ended
            // early.
            host.Game.Clock.Now = night.OnAirScheduleEndAt!.Value.AddSeconds(-4);
            now = game.Send(new LiveBroadcastStatusApi { Param = { LiveId = night.Id } })!.Live;
        } while (now.State == LiveStatusState.Live);

        Assert.True(now.OnAirScheduleEndAt < night.OnAirScheduleEndAt);
        // The next live must lead the list at once, though the planned end hasn't been reached.
        Assert.Equal(night.Id + 1, Lives[0].Id);
        Assert.NotEmpty(game.Send(new LiveEndViewingApi { Param = { LiveId = night.Id } })!.Trailers);
    }

    /// <summary>The answers in the live don't tell of it.</summary>
    [Fact]
    public void What_coming_to_a_live_has_won_is_told_at_home_once()
    {
        var live = Begin(live => live.CostItem.Amount == 0);
        Join(live.Id);
        // `ToArray` makes both visits here, one after the other: the first must bring one medal
        // for each performer, the second none.
        var told = Enumerable.Range(0, 2).Select(_ => game.Visit().LiveRewards).ToArray();
        Assert.Equal(live.PellomaIds.Order(), told[0].Select(medal => (int)medal.PellomaId).Order());
        Assert.Empty(told[1]);
    }

    [Fact]
    public void A_viewer_is_asked_once_a_week_how_it_was()
    {
        // The game asks for an opinion when the server says that he hasn't sent one, hence the
        // negation.
        bool IsAsked(int live) => !Join(live)!.LiveDataSet.HasSentOpinion;
        // Goes on by whole days and then to the next free live, so the distance may be some hours
        // longer than the days given.
        int Next(int days)
        {
            host.Game.Clock.Now += TimeSpan.FromDays(days);
            return Begin(live => live.CostItem.Amount == 0).Id;
        }
        var onFirstDay = Next(0);
        // Late in the evening the next live is tomorrow's.
        var call = new Call(host.Game, game.User!.Id, new ResponseBase());
        // `Begin` may have passed midnight. Moving the registration to now makes this surely his
        // first day, on which he isn't asked.
        call.User.CreatedAt = call.Now;
        call.Change(call.User);
        Assert.False(IsAsked(onFirstDay));
        var first = Next(1);
        Assert.True(IsAsked(first));
        // Joining the same live again keeps the question open; a live a day later doesn't ask, one
        // after a further week does.
        Assert.True(IsAsked(first));
        Assert.False(IsAsked(Next(1)));
        var second = Next(7);
        Assert.True(IsAsked(second));
        game.Send(new LiveSendOpinionApi { Param = { LiveId = second, StarCount = 5 } });
        Assert.False(IsAsked(second));
    }

    [Fact]
    public void Every_live_has_an_evening()
    {
        foreach (var live in Lives)
            Assert.NotEmpty(host.Game.Lives.OnAir(live.Id, live.OnAirScheduleStartAt!.Value, "").MasterPlaylistPath);
    }

    [Fact]
    public void A_duel_that_was_played_stays_in_the_recording_after_a_restart()
    {
        var id = Lives.First(live => host.Game.Lives.PlaybillOf(live.Id).Duel is not null).Id;
        var acts = host.Game.Lives.PlaybillOf(id).Acts().Select(act => act.Tick).ToArray();
        // Writes a recording into the folder as if it had been played: it starts with the third
        // act, lasts 60,000 ms and has one remark at 5000.
        new PastDuel(acts[2], acts[2] + 60_000, [new Remark(5000, "えいっ！")], []) { Players = ["フミ"] }.Save(
            Path.Combine(folder, "duels", $"{id}.json.gz")
        );
        host.Dispose();
        // A new host on the same folder has nothing in memory, so whatever it knows of the duel
        // comes from the file.
        host = TestServers.Start(folder);
        host.Game.Clock.Now = Programme.StartOf(id).AddHours(1);
        var evening = host.Game.Lives.PlaybillOf(id);
        // The last millisecond that belongs to the duel. The end is exclusive: at 60,000 another
        // act is on, as the last line checks.
        var (played, time) = evening.At(acts[2] + 59_999);
        Assert.Equal((evening.Duel!.Title, 59_999), (played.Title, time));
        Assert.Equal("えいっ！", played.Lines.Single().Words);
        Assert.Equal(["フミ"], played.Players);
        Assert.NotEqual(played, evening.At(acts[2] + 60_000).Act);
    }

    /// <summary>The points are for a comment, and for a fight from which the viewer came back too late to ask for them.</summary>
    [Fact]
    public void Points_that_no_answer_has_told_come_with_the_heartbeat()
    {
        var live = Begin(live => live.CostItem.Amount == 0);
        Join(live.Id);
        game.Send(new LiveSendMessageApi { Param = { LiveId = live.Id, Message = "おーい" } });
        var read = new Guestbook();
        // Reads the file that the server has written for this live; the predicate counts nobody
        // among the town's people.
        read.KeepIn(Directory.GetFiles(folder, $"{live.Id}.jsonl", SearchOption.AllDirectories).Single(), _ => false);
        Assert.Equal(game.User!.Name, read.CommentsBefore(long.MaxValue).Single(one => one.Message == "おーい").Name);
        var coins = Coins();
        Assert.Equal((5, 5), Beat());
        DuelResults.Report(host.Game, live.Id, $"result {game.User!.Id} Actor 0 0 0");
        // Just after the report the heartbeat holds the 100 points back, for the duel's own answer
        // could still tell them. A minute later they come, 5 + 100 = 105, and once only.
        Assert.Equal((0, 5), Beat());
        host.Game.Clock.Now = host.Game.Clock.Now.AddMinutes(1);
        Assert.Equal((100, 105), Beat());
        Assert.Equal((0, 105), Beat());
        // The first hundred bring a present.
        Assert.Equal(coins + 100, Coins());

        int Coins() => host.Game.Store.Find<UserItem>(game.User!.Id, $"{CommonItem.COIN_ITEM_ID}")?.Amount ?? 0;

        (int, int) Beat()
        {
            var answer = game.Send(new LiveHeartbeatHeartbeatApi { Param = { LiveId = live.Id } })!;
            return (answer.GrantedPoint, answer.TotalPoint);
        }
    }

    /// <summary>He has left the first in the middle, which is a defeat, and was called again.</summary>
    [Fact]
    public void Who_wins_a_duel_finds_its_prize_in_his_post_and_its_points_in_the_live_once()
    {
        var live = Begin(_ => true);
        Join(live.Id);
        DuelResults.Report(host.Game, live.Id, $"result {game.User!.Id} Actor 0 0 0");
        // The defeat is worth 100 points.
        Assert.Equal((100, 100), Points());
        var result = $"result {game.User!.Id} Player {(int)CommonItemType.GiftItem} 3000031 1";
        // The same result is reported twice, and must bring one present and its points once.
        DuelResults.Report(host.Game, live.Id, result);
        DuelResults.Report(host.Game, live.Id, result);
        // The victory takes the place of the defeat: the total is 300, not 400. Asking again gives
        // the same numbers and adds nothing.
        Assert.Equal((300, 300), Points());
        Assert.Equal((300, 300), Points());
        Assert.Single(game.Send(new PresentListApi())!.PresentList, present => present.Item?.Id == 3000031);

        (int, int) Points()
        {
            var api = new AppLiveGameBirdCompleteApi { Param = { LiveId = live.Id, LiveGameSettingId = 50 } };
            var answer = game.Send(api)!;
            return (answer.Point, answer.TotalPoint);
        }
    }

    /// <summary>They come one after the other, one for each deed.</summary>
    [Fact]
    public void Who_leaves_before_all_cards_have_come_reads_the_rest_at_home()
    {
        var live = Begin(live => live is { CostItem.Amount: 0, PellomaIds.Length: > 1 });
        Join(live.Id);
        LiveReward[] Told() => game.Visit().LiveRewards;
        // Clears away the medals for coming, so that those of the deeds stand alone later.
        Told();
        var now = host.Game.Clock.Now;
        // With the clock standing still both deeds fall in the same moment, and their cards have
        // to queue.
        host.Game.Clock.StandAt(now);
        game.Send(new LiveSendMessageApi { Param = { LiveId = live.Id, Message = "おーい" } });
        var news = game.Send(new LiveTapCrackerApi { Param = { LiveId = live.Id, Count = 100 } })!.UserDataSet!;
        // The cards for the comment come first, joined into one notice that counts a medal for
        // each performer. The ones for the crackers aren't in this answer yet.
        Assert.Equal($"メダル{live.PellomaIds.Length}つ", Assert.Single(news.InLiveNotificationList!).Description);
        // After 13 seconds the first card has had its time but the second hasn't come, so leaving
        // now must keep the second for home.
        host.Game.Clock.StandAt(now.AddSeconds(13));
        game.Send(new LiveEndViewingApi { Param = { LiveId = live.Id } });
        // The first card has been seen by now.
        Assert.Equal(
            live.PellomaIds.Select(_ => "クラッカー職人"),
            Told().Select(medal => medal.AchievementData.Title)
        );
    }

    [Fact]
    public void Who_comes_back_from_a_duel_when_the_live_is_over_gets_its_points_at_home_once()
    {
        var live = Begin(_ => true);
        Join(live.Id);
        DuelResults.Report(host.Game, live.Id, $"result {game.User!.Id} Player 0 0 0");
        var now = host.Game.Clock.Now;
        // The clock was a day ahead: until that day has come he is let in without them.
        host.Game.Clock.Now = now.AddDays(-1);
        // Both requests must be answered although the points bear a later date than the clock.
        // They aren't lost: the visit after the true end still finds them.
        Assert.NotNull(game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } }));
        Assert.NotNull(game.Send(new MapInitApi()));
        host.Game.Clock.Now = now.AddHours(1);
        var told = Enumerable.Range(0, 2).Select(_ => game.Visit().LiveRewards).ToArray();
        // The win takes him past the mark of 100 points, and the item of that mark is told at the
        // first visit alone.
        Assert.Contains(told[0], news => news.LiveGaugeReward is { Type: LiveGaugeRewardType.Item, Point: 100 });
        Assert.Empty(told[1]);
        Assert.Equal(300, Fans.PointsInLive(new Call(host.Game, game.User.Id, new ResponseBase()), live.Id));
    }

    [Fact]
    public void What_is_named_after_a_day_comes_on_each_of_them_and_on_no_other()
    {
        // A live's id counts quarters of an hour from the 1st of January 2026, 96 to a day. Id 300
        // gives 300 / 96 = 3 whole days, hence the 4th, a Sunday.
        const int quartersOfDay = 96,
            days = 14;
        var sundays = Enumerable
            .Range(0, days * quartersOfDay)
            .Where(id => host.Game.Programme.RowOf(id).Title == "ミカンの日曜日")
            .Select(id => new DateTime(2026, 1, 1).AddDays(id / quartersOfDay))
            .Distinct();
        Assert.Equal([new DateTime(2026, 1, 4), new DateTime(2026, 1, 11)], sundays);
    }

    [Fact]
    public void No_evening_is_shown_twice_running()
    {
        const int quartersOfYear = 365 * 96;
        var shown = Enumerable.Range(0, quartersOfYear).Select(id => host.Game.Programme.RowOf(id).Title).ToArray();
        // Sets each title beside its successor, over the 35,040 lives of a year.
        Assert.DoesNotContain(shown.Zip(shown.Skip(1)), pair => pair.First == pair.Second);
        // Whoever comes at the same time each day rarely finds the same one.
        var days = shown.Index().GroupBy(live => (live.Index % 96, live.Item)).Max(same => same.Count());
        // Groups by time of day and title: the same title may stand at the same quarter on 60 of
        // the 365 days at most.
        Assert.InRange(days, 1, 60);
    }

    [Theory]
    [InlineData("モモカの朝ごはん", 5, 11)]
    [InlineData("夕やけ合唱団", 15, 19)]
    public void What_is_named_after_an_hour_comes_then_and_only_then(string title, int first, int last)
    {
        const int quartersOfDay = 96,
            days = 14;
        // The remainder is the quarter within the day, and four quarters make an hour: id 100
        // gives 4, which is one o'clock.
        var hours = Enumerable
            .Range(0, days * quartersOfDay)
            .Where(id => host.Game.Programme.RowOf(id).Title == title)
            .Select(id => id % quartersOfDay / 4)
            .ToArray();
        // It must also come often enough, at least 7 times in the 14 days; otherwise the check of
        // the hours would pass on an empty list.
        Assert.True(hours.Length >= days / 2, $"it came {hours.Length} times");
        Assert.All(hours, hour => Assert.InRange(hour, first, last));
    }

    [Fact]
    public void Her_first_letter_comes_on_a_morning_before_the_one_that_goes_on_from_it()
    {
        // Sleeps a night and visits. A letter must be there on both mornings, or the access to its
        // id throws.
        bool IsGreeting()
        {
            host.Game.Clock.Now = host.Game.Clock.Now.AddDays(1);
            return game.Visit().UserGiftMessage!.UserGiftMessageId.Contains("Next");
        }
        Join(Begin(live => live is { CostItem.Amount: 0, PellomaIds.Length: 1 }).Id);
        // Uses up what the first day has to tell, so that the next morning is free for the letter.
        game.Visit();
        Assert.False(IsGreeting());
        Assert.True(IsGreeting());
    }

    [Fact]
    public void Who_comes_back_on_another_day_is_greeted_by_somebody_whom_he_has_watched()
    {
        // Makes one visit and passes on its letter only if it is a greeting; medals or another
        // letter count as null. Each call therefore uses up a visit, including those that expect
        // nothing.
        UserGiftMessage? Greeting() =>
            game.Visit().UserGiftMessage is { } letter
            && (letter.UserGiftMessageId.Contains("Next") || letter.IsFirstPriority)
                ? letter
                : null;
        var live = Begin(live => live is { CostItem.Amount: 0, PellomaIds.Length: 1 });
        Join(live.Id);
        host.Game.Clock.Now = live.OnAirScheduleEndAt!.Value;
        // On the first day medals come first, then her first letter.
        Assert.Null(Greeting());
        Assert.Null(Greeting());
        host.Game.Clock.Now = host.Game.Clock.Now.AddDays(1);
        Assert.Equal(live.PellomaId, Greeting()!.PellomaId);
        // One greeting a day: the second visit brings none, nor does the next morning.
        Assert.Null(Greeting());
        host.Game.Clock.Now = host.Game.Clock.Now.AddDays(1);
        Assert.Null(Greeting());
        // A week after the first greeting comes the second of the series, and after 31 more days
        // the letter to one who was missed.
        host.Game.Clock.Now = host.Game.Clock.Now.AddDays(6);
        Assert.EndsWith("Next2", Greeting()!.UserGiftMessageId);
        host.Game.Clock.Now = host.Game.Clock.Now.AddDays(31);
        Assert.EndsWith("Away", Greeting()!.UserGiftMessageId);
    }
}
