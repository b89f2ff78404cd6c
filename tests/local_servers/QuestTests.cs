/*
 * Plays quests against the servers from their opening to their reward, with the calls that a game
 * would send. In the main test Begin sets the story, the clock and the place, Do makes one try at
 * the quest's deed until the servers call it cleared, and Receive checks the reward. The other
 * tests look at special places and states of the story. The helpers share the queues of towns and
 * enemies, which Begin sets up, and the robot's place, which the servers keep.
 */
using Brevant;
using Brevant.Net;
using LocalServers.Game;
using LocalServers.Tables;

namespace Tests.LocalServers;

/// <summary>Every quest is done as a player does it, from the day on which it opens.</summary>
public sealed class QuestTests : OneUserTests
{
    /// <summary>The most fights, boxes, towns or whatever else a quest may take, failed tries included.</summary>
    const int Patience = 40;

    static readonly LatLng s_Tokyo = new(35.6938, 139.7034);

    /// <summary>The towns that a walk still leads past.</summary>
    Queue<City> towns = [];
    /// <summary>
    /// Enemies seen in one look and not fought yet. FightNext refills it once it is empty, and
    /// Begin clears it because the next quest starts elsewhere.
    /// </summary>
    readonly Queue<SpawnLocation> enemies = [];

    /// <summary>
    /// Asked of the servers at each use, so it follows every Walk.
    /// </summary>
    LatLng Here => WalkedPlace.Of(Call());

    /// <summary>
    /// Place and distance don't depend on each other: NextTown jumps to another town with 0 metres,
    /// while the deed WalkFarther stays where it is and reports 300.
    /// </summary>
    void Walk(LatLng to, double metres = 0, params string[] found) =>
        game.Send(
            new MapSaveApi
            {
                Param =
                {
                    Latitude = to.Lat,
                    Longitude = to.Lng,
                    UserMovements = [new() { DistanceMoved = metres }],
                    AcquiredMapItemUniqueIds = found,
                },
            }
        );

    MapEntitiesResponse Look() =>
        game.Send(new MapEntitiesApi { Param = { Latitude = Here.Lat, Longitude = Here.Lng } })!;

    /// <summary>
    /// Takes the town out of the queue, so a walk doesn't come back to it. An empty queue throws,
    /// so Begin has to come first.
    /// </summary>
    City NextTown()
    {
        var town = towns.Dequeue();
        Walk(town.LatLng);
        return town;
    }

    /// <summary>The nearest of these things around the robot. If there is none, it walks on to the next town.</summary>
    T Find<T>(Func<IEnumerable<T>> around)
    {
        // `around` is called again after each step, since what it sees depends on where the robot
        // stands. The first thing in its order is taken. T must be a class or an array: the
        // default of a struct isn't null and would pass as found.
        for (var steps = 0; steps < Patience; steps++)
        {
            if (around().FirstOrDefault() is { } found)
                return found;
            NextTown();
        }
        throw new InvalidOperationException($"No {typeof(T).Name} is anywhere");
    }

    /// <summary>Begins a quest: the part of the story before it has just ended, and the robot stands where the quest can open.</summary>
    Quest Begin(QuestRule rule)
    {
        // A quest of part 5 gets episode 6, so its part is over. One with limited hours then moves
        // the clock to its opening time on the next day: from the 21st at 15:00 to the 22nd at
        // 18:00 if it opens at 18:00. The clock thus only goes forward from quest to quest.
        Call().Change(new UserMainEpisode { MainEpisodeId = rule.Part + 1 });
        if (rule.Quest.IsTimeLimited)
            host.Game.Clock.Now = host.Game.Clock.Now.Date.AddDays(1) + rule.Quest.AppearStartAt.TimeOfDay;
        var cities = host.Game.Master.Tables.Cities;
        // A quest of certain prefectures starts in the first town listed for the first of them,
        // any other in Tokyo.
        var from = rule.Only is [var home, ..]
            ? Array.Find(cities, city => city.PrefectureCode == home)!.LatLng
            : s_Tokyo;
        Walk(from);
        enemies.Clear();
        // Sorted by the way from the start, for which the squared distance will do. The nearest
        // town is skipped: in a prefecture's quest that is the start itself, at distance 0.
        towns = new(
            cities
                .Where(city => rule.Only.Length == 0 || rule.Only.Contains(city.PrefectureCode))
                .OrderBy(city => MapMathUtil.CalculateDistanceSqr(from, city.LatLng))
                .Skip(1)
        );
        return Quests.Open(Call(), rule);
    }

    [Fact]
    public void Every_quest_can_be_done()
    {
        Call().Raise(DividedTutorialFlag.IsClearedQuest);
        RadioOn();
        // Those of prefectures are alike: a giant, or some enemies.
        var ofPrefectures = host
            .Game.Master.Quests.Where(rule => rule.Quest.IsLocal)
            .GroupBy(rule => rule.GiantGift is null)
            .SelectMany(alike => alike.Take(2));
        // All quests that aren't local, and at most four that are: two with a giant and two
        // without.
        foreach (var rule in host.Game.Master.Quests.Where(rule => !rule.Quest.IsLocal).Concat(ofPrefectures))
        {
            var quest = Begin(rule);
            // The player looks at the quest once. After that no deed may make it new again, which
            // the loop checks.
            game.Send(new QuestShowDetailApi { Param = { QuestId = quest.QuestId } });
            // Counts tries and not progress, as a try may bring nothing. A quest that is cleared
            // from the start skips the loop and goes straight to its reward.
            for (var deeds = 0; !quest.IsCleared; deeds++)
            {
                Assert.True(deeds < Patience, $"{quest.Title}: {quest.ProgressAmount} after {deeds}");
                Do(rule, quest);
                quest = Quests.For(Call(), rule);
                Assert.False(quest.IsNew, $"{quest.Title} is new again");
            }
            Receive(rule);
        }
        // The episodes are grouped by performer and are flattened to be counted. After all these
        // quests exactly three must be waiting unread.
        var tales = game.Send(new EpisodeListApi())!.SideEpisodeSetList.SelectMany(performer => performer.Episodes);
        Assert.Equal(3, tales.Count(tale => tale.Status == SideEpisodeStatus.Unread));
    }

    /// <summary>The next station is a thousand kilometres away.</summary>
    [Fact]
    public void Who_lives_on_an_island_gets_no_quest_beyond_the_sea()
    {
        var home = Array.Find(host.Game.Master.Tables.Cities, city => city.Name == "小笠原")!.LatLng;
        Call().Raise(DividedTutorialFlag.IsClearedQuest);
        Call().Change(new UserMainEpisode { MainEpisodeId = 24 });
        Walk(home);
        Quests.OpenMore(Call());
        // Quests without a place lead nowhere and are left out; each of the others must be within
        // a walk from home.
        var places = Quests.Open(Call()).Select(rule => Quests.Location(Call(), rule)).Where(place => place.IsFound);
        Assert.All(places, place => Assert.True(FarWay.IsWalk(home, place.LatLng), place.Quest.Title));
    }

    [Fact]
    public void Who_lives_far_from_all_shops_gets_his_prefectures_quest_after_the_first_one()
    {
        var nikko = Array.Find(host.Game.Master.Tables.Cities, city => city.Name == "日光")!.LatLng;
        Story.BeginAt(host.Game.Store, Call().UserId, 4);
        WalkedPlace.Keep(Call(), nikko);
        var first = Quests.First(Call());
        Quests.Open(Call(), first);
        // Reports the boss as beaten without a fight. The quest's id goes along, so that the deed
        // counts for this quest.
        Quests.Hear(Call(), Deed.DefeatBoss, [$"{first.Quest.QuestId}"], 1);
        // Receive and the checks below share one call, because each Call() is a new one with an
        // empty answer, and News is read from it.
        var call = Call();
        Quests.Receive(call, first.Quest.QuestId);
        // It leads nowhere in particular.
        Assert.Null(call.News.NearestQuestLocation);
        Assert.Contains(Quests.Open(call), rule => rule.Quest.IsLocal);
    }

    /// <summary>The story's own giant stands in the sky then, and others stay away.</summary>
    [Fact]
    public void Whoever_goes_to_a_giant_finds_him()
    {
        const int underStoryGiant = 24;
        Walk(s_Tokyo);
        Call().Change(new UserMainEpisode { MainEpisodeId = underStoryGiant });
        var rule = host.Game.Master.Quests.First(rule => rule.GiantGift is not null && Quests.IsHere(Call(), rule));
        var quest = Quests.Open(Call(), rule).QuestId;
        // Before he is the destination he must not be seen; after it the same look from the same
        // place has to show him.
        Assert.DoesNotContain(Look().SpawnLocations, enemy => enemy.QuestId == quest);
        var way = game.Send(new MapSetDestinationApi { Param = { DestinationQuestId = quest } })!;
        Assert.True(way.UserDataSet!.UpdatePoi, "the game doesn't look for him");
        Assert.Contains(Look().SpawnLocations, enemy => enemy.QuestId == quest);
    }

    /// <summary>He can't complete another one.</summary>
    [Fact]
    public void Who_has_all_gifts_whole_has_done_a_quest_for_any_of_them()
    {
        var any = Array.Find(host.Game.Master.Quests, rule => rule is { Deed: Deed.CompleteGift, Of: "" })!;
        var gifts = host.Game.Master.Tables.GiftItemList;
        // Leaves out the first gift, so that one is still missing when the quest begins and it
        // isn't cleared at once.
        foreach (var gift in gifts[1..])
            YellBook.Complete(Call(), gift);
        Assert.False(Begin(any).IsCleared);
        YellBook.Complete(Call(), gifts[0]);
        // A fresh record takes away whatever progress the last gift has brought. The list of
        // quests must now find out by itself that all gifts are whole.
        Call().Change(new UserQuest { QuestId = any.Quest.QuestId });
        Call().Raise(DividedTutorialFlag.IsClearedQuest);
        Assert.True(
            Array.Find(game.Send(new QuestListApi())!.Quests, quest => quest.QuestId == any.Quest.QuestId)!.IsCleared
        );
    }

    void Receive(QuestRule rule)
    {
        var receive = new QuestReceiveApi { Param = { QuestId = rule.Quest.QuestId } };
        QuestReceiveResponse done = null!;
        // AssertGets runs the deed before it returns, so `done` is set when the checks below read
        // it.
        AssertGets(() => (done = game.Send(receive)!).Quest.Rewards);
        // Receives the same quest a second time. The deed returns no items, so the player's
        // belongings have to stay as they are.
        AssertGets(() =>
        {
            game.Send(receive);
            return [];
        });
        Assert.Equal(QuestStatus.Received, done.Quest.Status);
        Assert.All(done.Quest.Rewards, reward => Assert.NotEqual("", reward.Name));
        Assert.NotEmpty(done.Quest.Rewards);
        // Some end with a small story, which can be read again.
        if (rule.Tale > 0)
            Assert.Contains(done.UserDataSet!.MapGeneralTalkList!, talk =>
                talk.AssetPath.EndsWith($"Other/{rule.Tale:D8}")
            );
    }

    void Do(QuestRule rule, Quest quest)
    {
        var goal = new LatLng(quest.Latitude, quest.Longitude);
        // The order of the cases matters: one with a condition must stand before the one that
        // takes the same deed without it, as with giants, witnesses and dungeons. A condition
        // holds for all deeds named in its case.
        switch (rule.Deed)
        {
            case Deed.Defeat or Deed.CompleteGift when rule.GiantGift is not null:
                Fight(Look().SpawnLocations.First(enemy => Giants.IsGiant(enemy.UniqueId)));
                break;
            case Deed.Defeat or Deed.CompleteGift or Deed.QuickDefeat or Deed.PerfectDefeat or Deed.BounceDefeat:
                FightNext();
                break;
            case Deed.DefeatBoss:
                // The dungeon is the quest's own, not one from the map. It is entered at the
                // quest's place, and its first enemy is fought.
                Fight(EnterDungeon(goal, QuestDungeons.Of(Call(), quest.QuestId)[0]).SpawnLocations[0], true);
                break;
            case Deed.VisitStation:
                Walk(goal);
                break;
            case Deed.Reach when Witnesses.Has(Call(), rule):
                // Where the quest has witnesses, reading the sign that carries its id takes the
                // place of the walk and the box.
                var witness = Witnesses.Signs(Call()).First(sign => sign.QuestId == quest.QuestId);
                game.Send(new SignboardShowApi { Param = { SignboardId = witness.SignboardId } });
                break;
            case Deed.Reach:
                // Look shows what is around the robot, so it has to stand at the goal before the
                // box can be found.
                Walk(goal);
                Open(Look().Treasures.First(box => box.QuestId == quest.QuestId));
                break;
            case Deed.OpenTreasure when rule.Of == "Dungeon":
                OpenInDungeon();
                break;
            case Deed.OpenTreasure:
                // Boxes that belong to a quest are passed over. An empty `Of` takes any other box;
                // with a word in it only a gold one will do, since "Dungeon" was caught above.
                Open(
                    Find(() =>
                        Look()
                            .Treasures.Where(box =>
                                box.QuestId is null
                                && (rule.Of == "" || box.TreasureAppearanceType == TreasureAppearanceType.Gold)
                            )
                    )
                );
                break;
            case Deed.DeliverStone:
                // The boxes come first, because the delivery hands over what was found in them.
                OpenInDungeon();
                game.Send(new QuestDeliveryApi { Param = { QuestId = quest.QuestId } });
                break;
            case Deed.PickUp:
                var thing = Find(() => Look().MapItems.Where(thing => $"{thing.AppearanceType}" == rule.Of));
                // A walk on the spot, which only tells the servers that the thing was picked up.
                Walk(Here, 0, thing.UniqueId);
                break;
            case Deed.CatchFish:
                Fish(rule.Of == "" ? FishShadowSize.Small : Enum.Parse<FishShadowSize>(rule.Of));
                break;
            case Deed.VisitPost:
                Post(quest);
                break;
            case Deed.VisitTown or Deed.EnterPrefecture:
                NextTown();
                break;
            case Deed.Explore:
                // The call after this carries no place, so the robot must have reached the town
                // before it.
                NextTown();
                game.Send(new MapUpdateHexQuestApi());
                break;
            case Deed.WalkFarther:
                Walk(Here, 300);
                break;
            default:
                DoAtHome(rule);
                break;
        }
    }

    void RadioOn() => game.Send(new RadioChangeControlApi { Param = { IsPlay = true } });

    void FightNext()
    {
        // Find gets the whole list of enemies as one thing, so it stops where there are any at
        // all. Only the ordinary ones are queued. If there are none among them, this try is spent
        // on going to the next town.
        if (enemies.Count == 0)
            foreach (
                var enemy in Find(() => new[] { Look().SpawnLocations }.Where(around => around.Length > 0))
                    .Where(enemy => enemy.AppearanceType == SpawnLocationAppearanceType.Default)
            )
                enemies.Enqueue(enemy);
        if (enemies.TryDequeue(out var next))
            Fight(next);
        else
            NextTown();
    }

    /// <summary>Wins without a miss, in a second, with marbles that bounce off the ground.</summary>
    void Fight(SpawnLocation at, bool isInDungeon = false)
    {
        // With this bonus and the log from Hits, the same fight serves for plain, quick, perfect
        // and bouncing defeats.
        BattleBonus[] bonuses = [new() { Sloutly = BattleBonusType.ReflectGround }];
        if (isInDungeon)
        {
            // Needs no place, as EnterDungeon has told the servers where the player is. It must
            // therefore have been called before.
            var inside = game.Send(new NamedAreaBattleStartApi { Param = { UniqueId = at.UniqueId } })!;
            game.Send(
                new NamedAreaBattleEndApi
                {
                    Param =
                    {
                        UniqueId = at.UniqueId,
                        Yboiveth = bonuses,
                        Log = Hits(inside.Enemies),
                    },
                }
            );
            return;
        }
        // The battle has to begin before its log is made, since Hits counts the points of the
        // enemies in this answer. Enemies with 3 and 2 points in a battle of 30 seconds give five
        // shots, from 29.5 down to 27.5.
        var begun = game.Send(
            new BattleStartApi
            {
                Param =
                {
                    UniqueId = at.UniqueId,
                    Latitude = at.Latitude,
                    Longitude = at.Longitude,
                    UserMovements = [],
                },
            }
        )!;
        game.Send(
            new BattleEndApi
            {
                Param =
                {
                    UniqueId = at.UniqueId,
                    Yboiveth = bonuses,
                    Log = Hits(begun.Enemies),
                },
            }
        );
    }

    /// <summary>
    /// Comes before any fight or box inside, because those calls name only the enemy or the box and
    /// not the dungeon.
    /// </summary>
    NamedAreaEnterResponse EnterDungeon(LatLng at, NamedAreaCommon dungeon) =>
        game.Send(
            new NamedAreaEnterApi
            {
                Param =
                {
                    Latitude = at.Lat,
                    Longitude = at.Lng,
                    UserMovements = [],
                    NamedAreaId = dungeon.NamedArea.Id,
                },
            }
        )!;

    /// <summary>
    /// Sends the box's place as the player's own, so no walk to it is needed.
    /// </summary>
    void Open(Treasure box) =>
        game.Send(
            new MapOpenTreasureApi
            {
                Param =
                {
                    Latitude = box.Latitude,
                    Longitude = box.Longitude,
                    UserMovements = [],
                    UniqueId = box.UniqueId,
                },
            }
        );

    void OpenInDungeon()
    {
        // Goes on first, so that a repeated try looks for a dungeon from another place.
        NextTown();
        var dungeon = Find(() =>
            game.Send(new MapPoiApi { Param = { Latitude = Here.Lat, Longitude = Here.Lng } })!.NamedAreas
        );
        foreach (var box in EnterDungeon(new(dungeon.Latitude, dungeon.Longitude), dungeon).Treasures)
            game.Send(new NamedAreaOpenTreasureApi { Param = { UniqueId = box.UniqueId } });
    }

    void Fish(FishShadowSize size)
    {
        var kind = CommonItem.Of(CommonItemType.ConsumableItem, FishingRules.FirstRod);
        Call().Give(kind);
        // Pulling needs the id of the player's own record, not that of the kind of rod. So the rod
        // is given first and then looked up among his things.
        var rod = Call().All<UserConsumableItem>().First(item => item.ConsumableItemId == kind.Id);
        game.Send(
            new FishingPullApi { Param = { UserConsumableItemId = rod.UserConsumableItemId, FishShadowSize = size } }
        );
    }

    /// <summary>Visits a box of the next town twice: the second visit mustn't count.</summary>
    void Post(Quest quest)
    {
        NextTown();
        var box = Find(() => game.Send(new MapPoiApi { Param = { Latitude = Here.Lat, Longitude = Here.Lng } })!.Posts);
        for (var times = 0; times < 2; times++)
            game.Send(
                new MapGetMapGeneralTalkApi
                {
                    Param = { MapGeneralTalkType = MapGeneralTalkType.TouchPost, PostId = box.PostId },
                }
            );
        // `quest` holds the progress from before the visits. From 2, both 2 and 3 are right, as
        // the town needn't be a new one for the quest, but 4 would mean that the second visit
        // counted too.
        Assert.InRange(
            Quests.For(Call(), Quests.Rule(Call(), quest.QuestId)).ProgressAmount,
            quest.ProgressAmount,
            quest.ProgressAmount + 1
        );
    }

    /// <summary>
    /// Deeds for which the robot needn't walk. What a deed costs or uses is given to the player
    /// just before it, so that a lack of money or goods can't stop it.
    /// </summary>
    void DoAtHome(QuestRule rule)
    {
        switch (rule.Deed)
        {
            case Deed.EnterShop:
                var shop = Array.Find(host.Game.Master.Tables.Facilities, shop => $"{shop.FacilityType}" == rule.Of)!;
                game.Send(new FacilityEnterApi { Param = { FacilityId = shop.FacilityId } });
                break;
            case Deed.SendLetter:
                var theme = game.Send(new LetterLetterSettingListApi())!.LetterSettings[0];
                Call().Give(theme.CostItem);
                game.Send(
                    new LetterSendApi { Param = { LetterSettingId = theme.LetterSettingId, Message = "元気ですか" } }
                );
                break;
            case Deed.ChangeLeg:
                var robot = Call().Find<UserCharacter>()!;
                robot.UserLegId = Newcomer.PartId(EquipmentType.Leg, 2);
                game.Send(new EquipmentEquipApi { Param = { UserCharacter = robot, UserMovements = [] } });
                break;
            case Deed.PlaceFurniture:
                // The rule decides by the piece's name whether it will do, and the first that fits
                // is taken.
                var sofa = host.Game.Master.Furnishings.Pieces.First(piece => rule.Means(piece.Name));
                Call().Give(CommonItem.Of(CommonItemType.MyRoomObject, (int)sofa.MyRoomObjectId));
                game.Send(
                    new MyRoomDeployObjectApi
                    {
                        Param = { RoomNumber = 1, DeployObjects = [$":{sofa.MyRoomObjectId}:0:0:0:0"] },
                    }
                );
                break;
            case Deed.WidenRoom:
                Call().Give(HomeRules.OpenCost);
                // The room is read anew on each try, so the first index with status 0 is a part of
                // the floor that earlier tries haven't opened.
                var room = game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.UserMyRoomInfo;
                game.Send(
                    new MyRoomUpdateFloorApi
                    {
                        Param =
                        {
                            RoomNumber = 1,
                            UnlockPositionIndexList = [Array.IndexOf(room.UnlockStatusMap, (sbyte)0)],
                        },
                    }
                );
                break;
            case Deed.TakeHeliport:
                Call().Give(Coins(1000));
                game.Send(
                    new MapMoveApi
                    {
                        Param =
                        {
                            DepartureTransportationId = host.Game.Master.Tables.Heliports[0].Id,
                            DestinationTransportationType = TransportationType.Heliport,
                        },
                    }
                );
                break;
            default:
                // A new kind of deed that has no case in Do or here ends up at this line, and the
                // test fails with its name.
                Assert.Fail($"Nobody knows how to do {rule.Deed}");
                break;
        }
    }
}
