/*
 * Uses up one of something through a game request, restarts the server and checks that fewer are
 * left. Way prepares each case and hands back two functions, one that counts and one that uses;
 * the test calls them in the order count, use, Restart, count. Both look up the host, the game and
 * the player's data when they run, not when Way makes them, and so the last count shows what
 * outlived the restart.
 */
using Brevant.Net;
using Country;
using LocalServers.Game;
using Surroundings = LocalServers.Game.Surroundings;

namespace Tests.LocalServers;

/// <summary>What is used, bought, read or worn: from then on there is less of it.</summary>
public sealed class UsedTests : OneUserTests
{
    /// <summary>
    /// Each id only has meaning with the CommonItemType it is given with below: the first three are
    /// consumables, then come a gift item, an ornament item, a room object and a leg.
    /// </summary>
    const int Snack = 4000003,
        Rod = 4000118,
        Ticket = 4000109,
        Gift = 3000001,
        Dress = 1,
        Cushion = 1000082,
        Springs = 2;

    static readonly Spot s_Tokyo = Globe.ToSpot(35.681, 139.767);

    /// <summary>
    /// Each text must match a case in Way, which throws for others, and it also completes the
    /// message "there are no ...".
    /// </summary>
    [Theory]
    [InlineData("snacks")]
    [InlineData("uses of a rod")]
    [InlineData("full chargers")]
    [InlineData("offers of the week")]
    [InlineData("signs with news")]
    [InlineData("unread letters")]
    [InlineData("new parts")]
    [InlineData("new tickets")]
    [InlineData("new gifts")]
    [InlineData("new clothes")]
    [InlineData("new furniture")]
    [InlineData("words for a day")]
    [InlineData("metres in the legs")]
    [InlineData("words about new furniture")]
    [InlineData("jumps of the day")]
    [InlineData("words for a first time")]
    public void Whatever_is_used_up_stays_so(string what)
    {
        var (left, use) = Way(what);
        var before = left();
        // Way has to leave at least one to use, or a lower count could not be told from none at
        // all.
        Assert.True(before > 0, $"there are no {what}");
        Assert.True(use() is not null, game.Error?.Message);
        Restart();
        // Any lower count will do: from 3, the results 2, 1 and 0 pass, and 3 fails.
        Assert.InRange(left(), 0, before - 1);
    }

    [Fact]
    public void A_ticket_leads_to_the_town_that_the_player_has_chosen()
    {
        var request = new ItemUseConsumableApi { Param = { UserConsumableItemId = Get(Ticket) } };
        (request.Param.DestinationLatitude, request.Param.DestinationLongitude) = (43.06, 141.35);

        // The coordinates above lie in Sapporo, so the prefecture shows that the chosen
        // destination counted.
        Assert.Equal("北海道", game.Send(request)!.UserDataSet!.UserLocation!.PrefectureName);
    }

    /// <summary>Returns how many there are left, and an action that uses one.</summary>
    (Func<int> Left, Func<object?> Use) Way(string what)
    {
        switch (what)
        {
            case "snacks":
                var snack = Get(Snack);
                return (
                    () => Held(Snack).Length,
                    () => game.Send(new ItemUseConsumableApi { Param = { UserConsumableItemId = snack } })
                );
            case "uses of a rod":
                var rod = Get(Rod);
                // Adds up the uses and not the rods, so a rod that stays in the bag with one use
                // fewer counts as less.
                return (
                    () => Held(Rod).Sum(item => item.UsageNum),
                    () => game.Send(new FishingFailApi { Param = { UserConsumableItemId = rod } })
                );
            case "full chargers":
                // First throws if there is no charger within the range, so the case rests on one
                // being there at the clock's present time.
                var charger = Surroundings.Chargers.Around(s_Tokyo, host.Game.Clock.Now, 20_000).First();
                return (
                    // Another one may come there any minute.
                    () =>
                        Near(charger.At)
                            .RecoverySpots.Count(spot => spot.RecoverySpotId == charger.Id && spot.ActiveFlag),
                    () => game.Send(new MapRecoverApi { Param = { RecoverySpotId = charger.Id } })
                );
            case "offers of the week":
                // Points to pay with; the purchase below needs them saved first.
                Call().Save(new UserMileage { Point = 500 });
                // The count reads the first offer shown and the purchase names Id 1, so both must
                // be the same offer. The pattern with var always matches and only gives the offer
                // a name: a limit of 3 with 1 bought leaves 2.
                return (
                    () =>
                        game.Send(new MileageSettleApi())!.ShopItems[0] is var offer
                            ? offer.PurchaseLimit - offer.UserPurchaseCount
                            : 0,
                    () => game.Send(new MileageBuyApi { Param = { Id = 1, Amount = 1 } })
                );
            case "signs with news":
                var sign = Surroundings.News.Around(s_Tokyo, host.Game.Clock.Now, 20_000).First();
                return (
                    () => Near(sign.At).InformationSpot.Length,
                    () => game.Send(new MapShowInformationSpotApi { Param = { UniqueId = sign.Id } })
                );
            case "unread letters":
                // The letters are written straight into the store, so that there are unread ones
                // before the first count. Which one is played is decided only when the action
                // runs, from the list as it is then.
                var (server, user) = (host.Game, Call().UserId);
                Letters.Write(server.Store, server.Master, user, 1, Letters.FirstTen, server.Clock.Now);
                return (
                    () => Unread().Count(),
                    () =>
                        game.Send(
                            new GiftMessagePlayApi
                            {
                                Param = { UserGiftMessageId = Unread().First().UserGiftMessageId },
                            }
                        )
                );
            case "new parts":
                // The id in the request below is made of the type and the number given here, so
                // the two must change together.
                Call().Give(CommonItem.Of(CommonItemType.Accessory, 3));
                return (
                    () => Call().All<UserEquipmentSet>().Count(part => part.IsNew),
                    () => game.Send(new EquipmentCancelApi { Param = { UserEquipmentIds = ["Accessory-3"] } })
                );
            case "words about new furniture":
                // Both the news and the cleared quest are set before the first count. That count
                // is itself a MapInit request and so already uses up the words; the action repeats
                // it, and the count after the restart must be lower than the first. A missing list
                // counts as 0.
                Call().Save(new Welcome.HomeNews { HasNewFurniture = true });
                Call().Raise(DividedTutorialFlag.IsClearedQuest);
                return (
                    () =>
                        game.Send(new MapInitApi())!
                            .UserDataSet!.MapGeneralTalkList?.Count(talk =>
                                talk.Type == MapGeneralTalkType.DeployObject
                            )
                        ?? 0,
                    () => game.Send(new MapInitApi())
                );
            case "words for a first time":
                const MapGeneralTalkType first = MapGeneralTalkType.FirstEnterAltarGimmickDungeon;
                // Counting and using are the same request here: the first count hears the words,
                // and later ones should find none.
                MapGetMapGeneralTalkResponse Ask() =>
                    game.Send(new MapGetMapGeneralTalkApi { Param = { MapGeneralTalkType = first } })!;
                return (() => Ask().UserDataSet?.MapGeneralTalkList?.Count(talk => talk.Type == first) ?? 0, Ask);
            case "jumps of the day":
                // The number is read from the player's stored data, after a request for the mini
                // map whose answer is not looked at.
                return (
                    () =>
                    {
                        game.Send(new MapPoiForMiniMapApi { Param = { Latitude = 35.7, Longitude = 139.7 } });
                        return Call().Find<UserMapAttribute>()!.NumOfWarpsRemainingToday;
                    },
                    () =>
                        game.Send(
                            new MapMovePresentLocationApi { Param = { UserLatitude = 35.6, UserLongitude = 139.6 } }
                        )
                );
            case "new tickets":
                // Only the new ticket matters here, not its id, since the request below names no
                // item.
                Get(Ticket);
                return (
                    () => Held(Ticket).Count(item => item.IsNew),
                    () => game.Send(new ItemDisableAllNewBadgeForConsumableApi())
                );
            case "new gifts":
                Call().Give(CommonItem.Of(CommonItemType.GiftItem, Gift));
                return (
                    () => Call().All<UserGiftItem>().Count(gift => gift.IsNew),
                    () => game.Send(new LiveUpdateUserItemBadgeFlagApi { Param = { GiftItemIds = [Gift] } })
                );
            case "new clothes":
                Call().Give(CommonItem.Of(CommonItemType.OrnamentItem, Dress));
                return (
                    () => Call().All<UserOrnamentItem>().Count(one => one.IsNew),
                    () => game.Send(new LiveUpdateUserItemBadgeFlagApi { Param = { OrnamentItemIds = [Dress] } })
                );
            case "new furniture":
                Call().Give(CommonItem.Of(CommonItemType.MyRoomObject, Cushion));
                return (
                    () => Call().All<UserMyRoomStorage>().Count(stored => stored.IsNewBadge),
                    () =>
                        game.Send(
                            new MyRoomShowMyRoomStorageApi
                            {
                                Param =
                                {
                                    UserMyRoomStorageId = Call().All<UserMyRoomStorage>()[^1].UserMyRoomStorageId,
                                },
                            }
                        )
                );
            case "words for a day":
                Call().Raise(DividedTutorialFlag.ClearEpisodeChapter1);
                // Takes a greeting of a single day and moves it to the year after the clock's:
                // with the clock in 2027 and a greeting dated 2020, 8 years are added, which gives
                // 2028. So the clock only goes forward.
                var words = host.Game.Master.Greetings.First(words => words.Days == 1);
                var day = words.Day.AddYears(host.Game.Clock.Now.Year + 1 - words.Day.Year).AddHours(12);
                return (
                    () =>
                    {
                        // Each count sets the clock, a minute later than the last. This also
                        // brings a restarted server back to the day of the greeting, which would
                        // otherwise have no words to show.
                        host.Game.Clock.Now = day = day.AddMinutes(1);
                        return game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.DialogList.Length;
                    },
                    () => game.Send(new UserReadCommonDialogApi { Param = { CommonDialogIds = [words.Dialog.Id] } })
                );
            case "metres in the legs":
                // Giving the leg does not put it on: the robot must carry its id and be saved
                // before the walk, so that the distance wears down this leg. Legs reads the part
                // anew at each count.
                Call().Give(CommonItem.Of(CommonItemType.Leg, Springs));
                var robot = Call().Find<UserCharacter>()!;
                robot.UserLegId = Legs().UserEquipmentId;
                Call().Change(robot);
                var way = new UserMovement { FieldType = FieldType.Road, DistanceMoved = 3000 };
                return (() => Legs().Durability, () => game.Send(new MapSaveApi { Param = { UserMovements = [way] } }));
            default:
                throw new ArgumentException($"nobody uses {what}");
        }
    }

    UserConsumableItem[] Held(int item) =>
        [.. Call().All<UserConsumableItem>().Where(held => held.ConsumableItemId == item)];

    /// <summary>
    /// Returns the id of the first such item held, which need not be the one just given if the
    /// player had some before.
    /// </summary>
    string Get(int item)
    {
        Call().Give(CommonItem.Of(CommonItemType.ConsumableItem, item));
        return Held(item)[0].UserConsumableItemId;
    }

    /// <summary>
    /// Throws if the leg was not given first.
    /// </summary>
    UserEquipmentSet Legs() =>
        Call()
            .All<UserEquipmentSet>()
            .First(part => part.EquipmentType == EquipmentType.Leg && part.EquipmentId == Springs);

    MapEntitiesResponse Near(Spot at)
    {
        var (latitude, longitude) = Globe.ToDegrees(at);
        return game.Send(new MapEntitiesApi { Param = { Latitude = latitude, Longitude = longitude } })!;
    }

    /// <summary>
    /// Each call asks the server for the list again, so a letter played in the meantime is no
    /// longer in it.
    /// </summary>
    IEnumerable<UserGiftMessage> Unread() =>
        game.Send(new GiftMessageListApi())!
            .GiftMessageSetList.SelectMany(set => set.UserGiftMessages)
            .Where(letter => !letter.IsRead);
}
