/*
 * Makes deals over the client and compares the player's possessions before and after. Nearly all
 * tests go through AssertGets: its first argument does the deed and returns what the player should
 * gain, and the arguments after it are what he should pay. Whatever a deal needs is therefore
 * given to him before that call, or it would count as a gain. Call() reaches the stored user
 * directly, to prepare a state or to look at it, while game sends requests as a player's game
 * would.
 */
using System.Text.RegularExpressions;
using Brevant.Net;
using LocalServers.Game;
using LocalServers.Tables;

namespace Tests.LocalServers;

/// <summary>For everything that has a price or a reward: the player gets all that he is shown, pays once, and keeps the rest.</summary>
public sealed class DealTests : OneUserTests
{
    [Fact]
    public void Presents_leave_the_post_as_they_come_into_the_bags()
    {
        const int tickets = 4000109;
        // 999 tickets in a single present are more than the bag takes, so this one has to stay
        // behind.
        var tooMany = CommonItem.Of(CommonItemType.ConsumableItem, tickets, 999);
        Presents.Send(host.Game.Store, Call().UserId, host.Game.Clock.Now, tooMany, "", null);
        // The ids are read after the sending, so the large present is among those asked for.
        var receive = new PresentReceiveApi { Param = { PresentIds = Waiting() } };
        string[] received = [];
        // In the post they are his already.
        AssertGets(() =>
        {
            received = game.Send(receive)!.ReceivedIds;
            return [];
        });
        // Presents that don't fit into the bag stay in the post.
        Assert.Equal(receive.Param.PresentIds.Length - 1, received.Length);
        Assert.Empty(Waiting().Intersect(received));
        // The same ids again bring nothing: the received ones have left the post, and the large
        // one still doesn't fit.
        Assert.Empty(game.Send(receive)!.ReceivedIds);
    }

    /// <summary>A letter's present, a medal, and a page of the yell book that is complete.</summary>
    [Fact]
    public void Whatever_is_won_is_received_once()
    {
        var (server, user) = (host.Game, Call().UserId);
        Letters.Write(server.Store, server.Master, user, 1, Letters.FirstTen, server.Clock.Now);
        // The letter is looked up in the list that the game gets, and it must have presents, as a
        // letter without any would prove nothing.
        var letter = new GiftMessageReceivePresentApi
        {
            Param =
            {
                UserGiftMessageId = game.Send(new GiftMessageListApi())!
                    .GiftMessageSetList.SelectMany(set => set.UserGiftMessages)
                    .First(letter => letter.PresentItems.Length > 0)
                    .UserGiftMessageId,
            },
        };
        AssertGets(() => game.Send(letter)!.UserGiftMessage.PresentItems);
        // A second request for the same letter may answer, but it must not add anything to the
        // bags.
        AssertGets(() =>
        {
            game.Send(letter);
            return [];
        });

        // The deed is counted up directly in the store, far enough for the medal's first step,
        // which has the number 0.
        Medals.Add(server.Store, user, 1, Medals.Deed.Watch, 100);
        var medal = new AchievementReceiveApi { Param = { Id = Medals.IdOf(1, (int)Medals.Deed.Watch, step: 0) } };
        AssertGets(() => [game.Send(medal)!.AchievementDetail.Reward]);
        // Unlike the letter, a medal that was already taken is refused outright.
        Assert.Null(game.Send(medal));

        // A gift without a page makes sure that the page written next is the one that brings the
        // rewards.
        var gift = server.Master.Tables.GiftItemList.First(gift => YellBook.PageOf(Call(), gift.Id) is null);
        Call().Change(YellBook.Page(gift, UserGiftItemBook.FULL_PERCENT_VALUE, sent: 1, server.Clock.Now));
        Assert.True(IsMarked(), "nothing shows that the page has rewards");
        var page = new GiftItemBookReceiveAllRewardsApi();
        AssertGets(() =>
        {
            var rewards = game.Send(page)!.RewardItems;
            Assert.NotEmpty(rewards);
            return rewards;
        });
        // The answer to a second request is an empty list and not a refusal.
        Assert.Empty(game.Send(page)!.RewardItems);
        Assert.False(IsMarked(), "the mark stays when all is taken");
        // A page that he hasn't found yet keeps its rewards.
        Call().Change(YellBook.Page(gift, 0, sent: 1, server.Clock.Now));
        Assert.Empty(game.Send(page)!.RewardItems);
        game.Send(new GiftItemBookFavoriteApi { Param = { GiftItemBookId = gift.Id } });
        // After the restart the favourite can come from nowhere but the saved data.
        Restart();
        Assert.True(YellBook.PageOf(Call(), gift.Id)!.Favorite, "it is no favourite any more");

        bool IsMarked()
        {
            // The list is requested before the flag is read, so that the stored page is seen as
            // the server leaves it after showing the book.
            game.Send(new GiftItemBookListApi());
            return YellBook.PageOf(Call(), gift.Id)!.IsNew;
        }
    }

    /// <summary>
    /// Asks the server anew at each call, so the result shows the post at that moment.
    /// </summary>
    string[] Waiting() => Array.ConvertAll(game.Send(new PresentListApi())!.PresentList, present => present.Id);

    [Fact]
    public void A_train_takes_its_fare_and_leads_to_the_ground_of_another_region()
    {
        // The journey starts in Sapporo, and its first destination has to lie in Tohoku, which the
        // last check confirms by the name of the field.
        var here = host.Game.Master.Tables.Cities.First(city => city.Name == "札幌");
        var ways = game.Send(
            new MapTransportationApi
            {
                Param = { TransportationId = here.Id, TransportationType = TransportationType.Station },
            }
        )!;
        var way = ways.Destinations[0];
        // The marbles are handed over before the comparison starts. The fare is paid from the
        // coins that the player has already.
        var marbles = CommonItem.Of(CommonItemType.Item, CommonItem.GREENSPARK_ITEM_ID, way.RequiredGreenSpark);
        Call().Give(marbles);
        AssertGets(
            () =>
            {
                Assert.NotNull(
                    game.Send(
                        new MapMoveApi
                        {
                            Param =
                            {
                                DepartureTransportationId = here.Id,
                                DepartureTransportationType = TransportationType.Station,
                                DestinationTransportationId = way.TransportationId,
                                DestinationTransportationType = TransportationType.Station,
                            },
                        }
                    )
                );
                return [];
            },
            Coins(way.Fare),
            marbles
        );
        var place = Call().Find<UserLocation>()!;
        // The tolerance is 0.02 degrees of latitude, about two kilometres, so he may arrive near
        // the station and not exactly on it.
        Assert.Equal(way.Latitude, place.Latitude, 0.02);
        Assert.Equal("東北", host.Game.Master.Field(place.FieldId).Name);
    }

    [Fact]
    public void A_race_costs_its_coins_and_the_best_one_stays_in_the_ranking()
    {
        const int best = 50_000;
        var price = game.Send(new GameCenterRaceTopApi())!.RaceSetting.RequiredCoinForPlay;
        // Enough for both races, so the second can't fail for want of coins.
        Call().Give(Coins(2 * price));
        // The better race comes first: 50,000 points, then 25,000. The second must neither win
        // missions nor push the first out of the ranking.
        foreach (var score in (int[])[best, best / 2])
        {
            AssertGets(
                () =>
                {
                    game.Send(new GameCenterRaceStartApi());
                    var told = game.Send(new GameCenterRaceEndApi { Param = { Score = score } })!.MissionSets;
                    Assert.Equal(score == best, told.Length > 0);
                    // The coins won are told in the text of a mission alone, so they are read from
                    // there: "コイン100枚" gives 100. The sum must match what the player really got.
                    return told.SelectMany(set => set.Missions)
                        .Select(prize =>
                            Coins(int.Parse(Regex.Match(prize.Description, @"コイン(\d+)枚").Groups[1].Value))
                        );
                },
                Coins(price)
            );
            var first = game.Send(new GameCenterRaceTopApi())!.WorldRankingUsers[0];
            Assert.Equal((Call().UserId, best), (first.UserId, first.Score));
        }
    }

    [Fact]
    public void Each_rescue_of_a_day_costs_more()
    {
        Call().Give(Coins(100_000));
        // Starting from 0 also demands that the first rescue isn't free.
        var last = 0;
        for (var number = 1; number <= 3; number++)
        {
            // The fee is asked for again before each rescue, and its number is sent back with the
            // request, so the player pays the price that he was just shown.
            var fee = game.Send(new MapListRescueFeeApi())!.RescueFee;
            Assert.True(fee.RequiredCoin > last);
            last = fee.RequiredCoin;
            AssertGets(
                () =>
                {
                    Assert.NotNull(game.Send(new MapRequestRescueApi { Param = { Number = fee.Number } }));
                    return [];
                },
                Coins(fee.RequiredCoin)
            );
        }
    }

    [Fact]
    public void Shops_give_what_is_on_the_shelf_for_the_price_below_it()
    {
        Call().Give(Coins(100_000));
        // One shop of each type is enough, with at most three goods that cost coins. A shop that
        // refuses to list its goods counts as empty.
        foreach (var shop in host.Game.Master.Tables.Facilities.DistinctBy(shop => shop.FacilityType))
        {
            var goods = game.Send(new FacilityListShopItemsApi { Param = { FacilityId = shop.FacilityId } });
            foreach (var good in (goods?.MapShopItems ?? []).Where(good => good.RequiredCoin > 0).Take(3))
                AssertGets(
                    () =>
                    {
                        var bought = game.Send(
                            new FacilityBuyShopItemApi { Param = { MapShopItemId = good.Id, Amount = 1 } }
                        );
                        // Some are for those who have walked further.
                        return bought is null
                            ? [Coins((int)good.RequiredCoin)]
                            : [CommonItem.Of(good.ItemType, (int)good.ItemId, (int)good.Amount)];
                    },
                    Coins((int)good.RequiredCoin)
                );
        }
    }

    [Fact]
    public void Nobody_earns_by_buying()
    {
        Call().Save(new UserMileage { Point = 500 });
        // This purchase has to succeed, so that the player already holds some of the article when
        // the huge amount is asked for below.
        Assert.NotNull(game.Send(new MileageBuyApi { Param = { Id = 1, Amount = 1 } }));
        AssertGets(() =>
        {
            // The true balance goes along with the request, so the negative amount is what gets it
            // refused. Paying -100 would otherwise add 100 gold.
            var gold = Call().Find<UserCurrentGold>()?.Gold ?? 0;
            Assert.Null(
                game.Send(new MapRecoverFullyApi { Param = { UseGoldAmount = -100, BeforeGoldAmount = gold } })
            );
            // Together with what he has, the amount is more than a number can hold.
            Assert.Null(game.Send(new MileageBuyApi { Param = { Id = 1, Amount = int.MaxValue } }));
            return [];
        });
    }

    [Fact]
    public void Furniture_costs_what_the_shop_says_and_is_sold_once()
    {
        // Rank 1 at most and no catalogue: an article that a new player may buy at once, so a
        // refusal can't come from his rank.
        var article = host.Game.Master.Tables.MyRoomShopItemList.First(article =>
            article is { RequiredRank: <= 1, CatalogId: 0, ItemType: MyRoomShopItemType.Object }
        );
        // Two articles are bought, so each required item is counted twice. The query runs anew for
        // the giving and for the comparison, with equal results.
        var price = article.RequiredItemList.Select(item =>
            CommonItem.Of(CommonItemType.Item, (int)item.ItemId, 2 * (int)item.Amount)
        );
        foreach (var item in price)
            Call().Give(item);
        // An article may hold several pieces: with 2 in each, buying 2 brings 4.
        var piece = CommonItem.Of(CommonItemType.MyRoomObject, (int)article.ItemId, 2 * (int)article.Amount);
        AssertGets(
            () =>
            {
                Assert.NotNull(
                    game.Send(new MyRoomBuyApi { Param = { MyRoomShopItemId = article.MyRoomShopItemId, Amount = 2 } })
                );
                return [piece];
            },
            [.. price]
        );
        var sell = new MyRoomSellForStorageItemsApi
        {
            Param =
            {
                SellItems =
                [
                    new()
                    {
                        Type = MyRoomItemType.Object,
                        Id = article.ItemId,
                        Amount = piece.Amount,
                    },
                ],
            },
        };
        AssertGets(
            () =>
            {
                Assert.NotNull(game.Send(sell));
                // A piece sells for 10 coins, so 4 pieces bring 40. The pieces themselves are the
                // price in this comparison.
                return [Coins(10 * piece.Amount)];
            },
            piece
        );
        // Nothing is left in the storage, so the same sale is refused.
        Assert.Null(game.Send(sell));
    }

    [Fact]
    public void Each_block_of_the_floor_has_its_price_and_no_wallpaper_is_lost()
    {
        var old = game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.UserMyRoomInfo.DecorationSet.Wallpaper;
        var price = HomeRules.OpenCost;
        // Enough for three blocks although two are opened, so the comparison shows that the server
        // takes the price of exactly two.
        Call().Give(CommonItem.Of(price.Type, price.Id, 3 * price.Amount));
        // The first block that is closed by default, where the map has 0. The block after it is
        // opened in the same request.
        var closed = Array.IndexOf(RoomShop.Setting.DefaultUnlockStatusMap, (sbyte)0);
        AssertGets(
            () =>
            {
                var floor = new MyRoomUpdateFloorApi
                {
                    Param = { RoomNumber = 1, UnlockPositionIndexList = [closed, closed + 1] },
                };
                Assert.NotNull(game.Send(floor));
                return [];
            },
            CommonItem.Of(price.Type, price.Id, 2 * price.Amount)
        );

        // A wallpaper other than the one on the wall, since putting up the same one would not show
        // whether the old one is kept.
        var paper = host
            .Game.Master.Tables.MyRoomDecorationList.First(one =>
                one.Type == MyRoomDecorationType.Wallpaper && one.MyRoomDecorationId != old.MyRoomDecorationId
            )
            .MyRoomDecorationId;
        Call().Give(CommonItem.Of(CommonItemType.MyRoomDecoration, (int)paper));
        // Neither gain nor price: the new wallpaper stays his while it hangs, and the old one
        // returns to him.
        AssertGets(() =>
        {
            Assert.NotNull(
                game.Send(new MyRoomSetDecorationApi { Param = { RoomNumber = 1, MyRoomDecorationId = paper } })
            );
            return [];
        });
    }

    /// <summary>Late in the evening and early the next morning are two days; the clock of a machine may also have been ahead.</summary>
    [Fact]
    public void Each_day_brings_its_gift_once()
    {
        var evening = new DateTime(2026, 12, 24, 23, 50, 0);
        // The steps build on each other, as each is judged against the gifts before it. From
        // 23:50, nine minutes later is the same day and eleven minutes later is 00:01 on the 25th.
        // After 23 hours it is 22:50 on the 25th, so nothing new comes. Then the clock jumps to 2
        // February and back to 26 December, which must still bring its gift.
        foreach (
            var (now, isNew) in ((DateTime, bool)[])
                [
                    (evening, true),
                    (evening.AddMinutes(9), false),
                    (evening.AddMinutes(11), true),
                    (evening.AddHours(23), false),
                    (evening.AddDays(40), true),
                    (evening.AddDays(2), true),
                ]
        )
        {
            host.Game.Clock.Now = now;
            AssertGets(() =>
            {
                var bonus = game.Send(new UserLoginBonusApi())!.UserLoginBonus ?? [];
                // Either one bonus or none; a missing list counts as none.
                Assert.Equal(isNew, bonus.Length == 1);
                // The day count starts at 1 and the list at 0, so day 1 reads the entry at index
                // 0. Without a bonus nothing is expected.
                return bonus.SelectMany(one => one.LoginBonus.DayCountRewardList[one.RewardDayCount - 1].RewardItems);
            });
        }
    }
}
