/*
 * Plays the story through the server's requests as one user, and checks where its parts lead, what
 * ends them and what they pay. Tests walk through from the first part or jump to one with
 * Story.BeginAt, place the player with WalkedPlace.Keep, start the part with EpisodeStartApi and
 * measure the destination that comes back. Meet does what a part demands, End asks for its end and
 * gives null while the server refuses, and DoErrand does what lies between two parts. Other tests
 * ask PlaceFinder, Quests or Talks directly. Time passes by moving the host's clock.
 */
using Brevant;
using Brevant.Net;
using Country;
using LocalServers.Game;
using LocalServers.Tables;

namespace Tests.LocalServers;

public sealed class StoryTests : OneUserTests
{
    /// <summary>A welcome to the place where he has lived all along would only interrupt his walk.</summary>
    [Fact]
    public void Home_gives_no_welcome_and_another_prefecture_explains_its_quests_once_there_is_time()
    {
        Call().Raise(DividedTutorialFlag.IsFirstNearestQuest);
        // Saves a walk to the place and gives the first of the two welcome types in the answer,
        // passing over other talk. The cast to a nullable type makes FirstOrDefault give null when
        // there is none, instead of the enum's zero value.
        MapGeneralTalkType? WelcomeAt(double latitude, double longitude) =>
            game.Send(new MapSaveApi { Param = { Latitude = latitude, Longitude = longitude } })!
                .UserDataSet?.MapGeneralTalkList?.Select(talk => (MapGeneralTalkType?)talk.Type)
                .FirstOrDefault(type =>
                    type
                        is MapGeneralTalkType.FirstEnterPrefecture
                            or MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture
                );
        const double tokyo = 35.68;

        Assert.Null(WelcomeAt(tokyo, 139.76));
        host.Game.Clock.Now += TimeSpan.FromMinutes(10);
        Assert.Null(WelcomeAt(tokyo, 139.75));
        // He has just learnt about the radio: that is enough for a while.
        Assert.Equal(MapGeneralTalkType.FirstEnterPrefecture, WelcomeAt(35.45, 139.63));
        Assert.Null(WelcomeAt(tokyo, 139.76));
        host.Game.Clock.Now += TimeSpan.FromMinutes(10);
        // The explanation comes with the second foreign prefecture, ten minutes after the last
        // try. The third one gets the plain welcome again, so the quests are explained once.
        Assert.Equal(MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture, WelcomeAt(35.61, 140.12));
        host.Game.Clock.Now += TimeSpan.FromMinutes(10);
        Assert.Equal(MapGeneralTalkType.FirstEnterPrefecture, WelcomeAt(35.86, 139.65));
    }

    /// <summary>Each part begins, leads somewhere that can be reached, ends only when it is done, and pays once. Its towns are all different.</summary>
    [Fact]
    public void The_story_leads_from_the_first_part_to_the_last()
    {
        var first = WalkedPlace.Of(Call());
        // Home is in the list from the beginning, so a part that leads to a town may not lead to
        // the player's own either.
        List<(string, string)> towns = [WalkedPlace.NamesAt(first)];
        // The last entry is left out because it has no end; it is checked after the loop.
        var parts = host.Game.Master.Story[..^1];
        foreach (var part in parts)
        {
            // This request has to bring the next part as New by itself: nothing in the loop sets
            // the part, so a part that doesn't follow on the one before fails here.
            var state = game.Send(new MapInitApi())!;
            var id = part.Episode.MainEpisodeId;
            Assert.Equal((id, MainEpisodeStatus.New), (state.Episode.MainEpisodeId, state.Episode.Status));
            // Who has gone away is brought to a battle that begins at once.
            if (!part.Episode.HasMovePart)
                WalkedPlace.Keep(Call(), first);

            var begun = game.Send(new EpisodeStartApi { Param = { MainEpisodeId = id } })!;
            Assert.Equal(MainEpisodeStatus.Playing, begun.MainEpisode.Status);
            Assert.Equal(part.Episode.HasMovePart, begun.MainEpisode.HasMovePart);
            var way = begun.UserDataSet!.UserMainEpisode!;
            // Measured before the player is moved to the goal, so this is the way that the part
            // asks him to go.
            var length = MapMathUtil.CalculateDistance(
                WalkedPlace.Of(Call()),
                new LatLng(way.DestinationLatitude, way.DestinationLongitude),
                out _,
                out _
            );
            // Each kind of goal has its own measure. A far station must be the end of an open
            // line, a part without a way begins within a metre, and other ways are longer than 10
            // m and shorter than 80 km. For HomeStation and Here no length is demanded.
            if (part.Place == PlaceKind.FarStation)
                AssertLineEndsAt(new(way.DestinationLatitude, way.DestinationLongitude));
            else if (!begun.MainEpisode.HasMovePart)
                Assert.True(length < 1, $"part {id} begins {length:0} m away");
            else if (part.Place is not (PlaceKind.HomeStation or PlaceKind.Here))
                Assert.True(length is > 10 and < 80000, $"part {id} leads {length:0} m far");

            // The player arrives without walking; the name of the town is then read from where he
            // stands.
            WalkedPlace.Keep(Call(), new LatLng(way.DestinationLatitude, way.DestinationLongitude));
            if (part.Place == PlaceKind.Town)
            {
                var town = WalkedPlace.NamesAt(WalkedPlace.Of(Call()));
                Assert.DoesNotContain(town, towns);
                towns.Add(town);
            }
            Meet(part);
            // The answer names the next part when nothing has to be done in between. With an
            // errand, or after the last numbered part, NextEpisode must be null.
            var isFollowed = part.Errand == "" && part != parts[^1];
            // Taken before the end, because the answer tells the new total: After minus this is
            // what the part itself has added.
            var bond = Call().Find<UserKizunaPoint>()?.Point ?? 0;
            host.Game.Clock.Now += TimeSpan.FromMinutes(10);
            // What the first end pays comes from three places in the answer: the dropped items,
            // the items for the bond's growth, and the bond points themselves.
            AssertGets(() =>
            {
                var end = End(id)!;
                Assert.Equal(isFollowed ? id + 1 : null, end.NextEpisode?.MainEpisodeId);
                Assert.NotEmpty(end.TotalDropItems);
                // The map doesn't open between two parts.
                Assert.Null(end.UserDataSet!.OpenQuestLocations);
                return
                [
                    .. end.TotalDropItems,
                    .. end.RewardCommonItemsForKizunaPoint,
                    Bond(end.KizunaPointUp.After - bond),
                ];
            });
            // The same end is asked for a second time, and now the bag is compared with the
            // dropped items of that answer alone.
            AssertGets(() => End(id)!.TotalDropItems);
            // Without this the next pass would not find the following part as New.
            if (part.Errand != "")
                DoErrand(part);
        }
        // The next visit brings the days after it, which have no end: each has somebody purple before the station.
        var after = game.Send(new MapInitApi())!.Episode;
        Assert.Equal(
            (ClearConditionType.WorldAfterClear, MainEpisodeStatus.New),
            (after.ClearConditionType, after.Status)
        );
        // Waiting below looks around this goal, so the part must have been started before it is
        // first called.
        var goal = game.Send(
            new EpisodeStartApi { Param = { MainEpisodeId = after.MainEpisodeId } }
        )!.UserDataSet!.UserMainEpisode!;
        // Whoever loses to him may try again.
        var waiting = Waiting()!.UniqueId;
        // A battle that is begun and then expires counts as lost; the same UniqueId must still
        // stand there afterwards.
        game.Send(new BattleStartApi { Param = { UniqueId = waiting } });
        game.Send(new BattleExpireApi { Param = { UniqueId = waiting } });
        Assert.Equal(waiting, Waiting()?.UniqueId);
        // From another town nobody hears of him: there he would be made without ground, and be missing on the way back.
        Assert.Null(Waiting(away: 0.1));
        // A battle that lasts until after midnight doesn't take tomorrow's away.
        host.Game.Clock.Now = host.Game.Clock.Now.Date.AddDays(1);
        Enemies.Remove(Call(), waiting);
        Assert.NotNull(Waiting());
        Assert.Null(End(after.MainEpisodeId));
        // it was full once, and has begun anew
        Assert.Equal(4, Call().Find<UserKizunaPoint>()!.Point);

        // Asks for what stands around the goal, moved north by so many degrees, and gives the one
        // marked IsAwaited, or null.
        SpawnLocation? Waiting(double away = 0) =>
            game.Send(
                    new MapEntitiesApi
                    {
                        Param = { Latitude = goal.DestinationLatitude + away, Longitude = goal.DestinationLongitude },
                    }
                )!
                .SpawnLocations.FirstOrDefault(one => one.IsAwaited);
    }

    /// <summary>
    /// The city nearest to the goal must be open to trains and lie on exactly one route.
    /// Assert.Single fails for a city on no route as well as for one where two routes meet.
    /// </summary>
    void AssertLineEndsAt(LatLng goal)
    {
        var tables = host.Game.Master.Tables;
        var city = Towns.Nearest(Call(), goal);
        Assert.True(Towns.IsOpen(Call(), city), $"no train goes to {city.Name}");
        Assert.Single(tables.StationRoutes, rail => rail.IntermediateNamedAreaIds.Contains(city.Id));
    }

    /// <summary>From the far station on the story goes on there, also for a player who goes home between its parts; at last it brings him home. The second home lies near the end of a line.</summary>
    [Theory]
    [InlineData(36.2381, 137.972)]
    [InlineData(32.8402, 130.0424)]
    public void Nobody_pays_for_the_train_to_where_the_story_goes_on(double latitude, double longitude)
    {
        var far = Array.Find(host.Game.Master.Story, part => part.Place == PlaceKind.FarStation)!.Episode.MainEpisodeId;
        var home = new LatLng(latitude, longitude);
        LatLng goal = default;
        WalkedPlace.Keep(Call(), home);
        Story.BeginAt(host.Game.Store, Call().UserId, far);
        // The end is tested before each pass, while isOver is set within it, so the part that
        // leads home is still played and is the last one.
        for (var (id, isOver) = (far, false); !isOver; id++)
        {
            isOver = Story.Part(Call()).Place == PlaceKind.HomeStation;
            var way = game.Send(new EpisodeStartApi { Param = { MainEpisodeId = id } })!.UserDataSet!.UserMainEpisode!;
            goal = new LatLng(way.DestinationLatitude, way.DestinationLongitude);
            // Measured for the first part alone: the far station lies between 100 and 1000 km from
            // home.
            if (id == far)
                Assert.InRange(Away(home), 100_000, 1_000_000);

            // Before each part but the last he is back at home. For the last he stays where the
            // previous train has left him, since that trip is the one that brings him home.
            if (!isOver)
                WalkedPlace.Keep(Call(), home);
            var station = Towns.Nearest(Call(), WalkedPlace.Of(Call())).Id;
            var trains = game.Send(new MapTransportationApi { Param = { TransportationId = station } })!.Destinations;
            // The train is chosen by its distance to the goal, not by name: the stop nearest to
            // the goal must be free of charge.
            var train = trains.MinBy(to => Away(new LatLng(to.Latitude, to.Longitude)))!;
            Assert.Equal(0, train.Fare);
            var trip = new MapMoveApi
            {
                Param = { DepartureTransportationId = station, DestinationTransportationId = train.TransportationId },
            };
            Assert.True(game.Send(trip) is not null, game.Error?.Message);
            // The station may lie up to 5 km from the goal; the rest is left to his feet.
            Assert.InRange(Away(WalkedPlace.Of(Call())), 0, 5000);
            End(id);
        }
        // The goal is now that of the last part, so this checks that the story has ended near his
        // home.
        Assert.InRange(Away(home), 0, 5000);

        // Measures from the present value of goal, which each pass of the loop replaces. The same
        // call therefore means another distance after the next part has started.
        double Away(LatLng place) => MapMathUtil.CalculateDistance(goal, place, out _, out _);
    }

    /// <summary>He lives in a city, on a cape, on an island and in the far north, and finds to each part's end on foot, by free trains and with the tickets that he is given; also when he has gone far away meanwhile, and his bag is full.</summary>
    [Theory]
    [InlineData(34.7025, 135.4959)]
    [InlineData(32.7243, 133.0107)]
    [InlineData(33.103, 139.7763)]
    [InlineData(45.4157, 141.6771)]
    public void A_way_leads_to_each_end(double latitude, double longitude)
    {
        var home = new LatLng(latitude, longitude);
        // The first trip leaves him at home; the other two take him far away after the part has
        // begun.
        LatLng[] trips = [home, new(26.2173, 127.6803), new(27.0944, 142.1917)];
        // Fills the bag with another item until no ticket would fit, so that a ticket needed on
        // the way has to come in spite of the full bag.
        for (var room = new Holdings(Call()); room.RoomFor(Ticket) > 0; )
            Call().Give(CommonItem.Of(CommonItemType.ConsumableItem, 4000003));
        foreach (var part in host.Game.Master.Story[..^1].Select(part => part.Episode))
        foreach (var away in trips)
        {
            // The order matters: the part starts while he is at home, and only then is he carried
            // off. The way back to a goal chosen from home is what is tested.
            WalkedPlace.Keep(Call(), home);
            Story.BeginAt(host.Game.Store, Call().UserId, part.MainEpisodeId);
            game.Send(new EpisodeStartApi { Param = { MainEpisodeId = part.MainEpisodeId } });
            WalkedPlace.Keep(Call(), away);
            var steps = 0;
            // ToGoal gives one trip at a time and null when no trip is left to make. Three trips
            // are allowed; a fourth makes steps 4 and fails, which also stops a way that leads
            // round in circles.
            while (StoryWay.ToGoal(Call()) is { } way)
            {
                Assert.True(++steps < 4, $"part {part.MainEpisodeId} from {away} takes {steps} trips");
                Travel(way);
            }
        }
    }

    static readonly CommonItem Ticket = CommonItem.Of(CommonItemType.ConsumableItem, 4000109);

    /// <summary>Takes the train, or else a ticket.</summary>
    void Travel(FarWay way)
    {
        // A way with both ends is a train trip; a way that lacks one of them is made with a
        // ticket.
        if (way is { From: { } from, To: { } to })
        {
            var trains = game.Send(new MapTransportationApi { Param = { TransportationId = from.Id } })!.Destinations;
            // A train that isn't in the list gives null here, which fails just as a fare above 0
            // does.
            Assert.Equal(0, Array.Find(trains, train => train.TransportationId == to.Id)?.Fare);
            var trip = new MapMoveApi
            {
                Param = { DepartureTransportationId = from.Id, DestinationTransportationId = to.Id },
            };
            Assert.True(game.Send(trip) is not null, game.Error?.Message);
            return;
        }
        // Single demands exactly one such entry in the bag: a missing ticket fails, and so do two
        // separate ones.
        var ticket = Call().All<UserConsumableItem>().Single(item => item.ConsumableItemId == Ticket.Id);
        var use = new ItemUseConsumableApi { Param = { UserConsumableItemId = ticket.UserConsumableItemId } };
        Assert.True(game.Send(use) is not null, game.Error?.Message);
    }

    [Fact]
    public void What_a_traveller_left_behind_comes_along()
    {
        const int part = 6,
            quest = 4;
        Story.BeginAt(host.Game.Store, Call().UserId, part);
        game.Send(new EpisodeStartApi { Param = { MainEpisodeId = part } });
        // The quest is opened before he leaves, so its place has to move after him just as the
        // part's goal does.
        Quests.Open(Call(), Quests.Rule(Call(), quest));
        var osaka = new LatLng(34.7025, 135.4959);
        WalkedPlace.Keep(Call(), osaka);
        var state = game.Send(new MapInitApi())!;
        // The distance is squared: 9e6 stands for 3 km.
        Assert.InRange(MapMathUtil.CalculateDistanceSqr(osaka, state.UserMainEpisode.Destination), 0, 9e6);
        AssertWaitsNear(osaka);

        // He chooses the quest, and rides away from it.
        game.Send(new MapSetDestinationApi { Param = { DestinationQuestId = quest } });
        var sendai = new LatLng(38.2601, 140.8824);
        Assert.True(Ride(sendai).ResetDestinationQuest);
        AssertWaitsNear(sendai);

        UserDataSet Ride(LatLng to)
        {
            // One call is kept for the whole ride, because the news is read from the same call on
            // which the prefecture was entered.
            var call = Call();
            WalkedPlace.Keep(call, to);
            Prefectures.Enter(call);
            return call.News;
        }
        void AssertWaitsNear(LatLng town)
        {
            var place = Quests.Location(Call(), Quests.Rule(Call(), quest));
            // Squared again: 4e8 stands for 20 km.
            Assert.InRange(MapMathUtil.CalculateDistanceSqr(town, place.LatLng), 0, 4e8);
        }
    }

    /// <summary>The eight before the last live, and who stands before the station after the story's end.</summary>
    [Theory]
    [InlineData(2, 500)]
    [InlineData(1, 2000)]
    public void Who_waits_wherever_the_player_is_comes_along(int fromEnd, int farthest)
    {
        // Counted from the end of the story: 2 is the part before the last entry, 1 the last entry
        // itself.
        var id = host.Game.Master.Story[^fromEnd].Episode.MainEpisodeId;
        Story.BeginAt(host.Game.Store, Call().UserId, id);
        game.Send(new EpisodeStartApi { Param = { MainEpisodeId = id } });
        var yokohama = new LatLng(35.4437, 139.638);
        // He moves after the start, and the next MapInitApi must bring the goal along to within
        // 500 or 2000 m of him.
        WalkedPlace.Keep(Call(), yokohama);

        var way = game.Send(new MapInitApi())!.UserMainEpisode;
        var there = new LatLng(way.DestinationLatitude, way.DestinationLongitude);
        Assert.InRange(MapMathUtil.CalculateDistanceSqr(yokohama, there), 0, farthest * farthest);
    }

    /// <summary>The story's forest opens where a post box stands at the roadside: the robot would enter it and write a postcard at once.</summary>
    [Fact]
    public void A_post_box_makes_room_for_the_storys_door()
    {
        const int part = 5;
        Story.BeginAt(host.Game.Store, Call().UserId, part);
        Spot[] before = Boxes(WalkedPlace.Of(Call()));
        // He stands on a post box when the part starts, so that the door opens where a box is in
        // its way.
        WalkedPlace.Keep(Call(), LatLng.Of(before[0]));
        var begun = game.Send(new EpisodeStartApi { Param = { MainEpisodeId = part } })!.UserDataSet!;
        // The answer must also tell that the points of interest have changed, since a box has gone
        // from them.
        Assert.True(begun.UpdatePoi);
        var door = begun.UserMainEpisode!.Destination;

        // First it is shown that a box did stand within 30 of the door. Without that, the next
        // check would also pass for a door that opened far from any box.
        Assert.Contains(before, box => (box - door.ToSpot()).Length < 30);
        Assert.DoesNotContain(Boxes(door), box => (box - door.ToSpot()).Length < 30);

        Spot[] Boxes(LatLng at) =>
            Array.ConvertAll(
                game.Send(new MapPoiApi { Param = { Latitude = at.Lat, Longitude = at.Lng } })!.Posts,
                box => box.LatLng.ToSpot()
            );
    }

    /// <summary>The client has told nobody yet how far the robot has walked.</summary>
    [Fact]
    public void The_eight_gather_where_the_last_boss_was_fought()
    {
        // The third entry from the end is the boss's part; the eight follow in the next, whose
        // number is one higher.
        var part = host.Game.Master.Story[^3];
        var id = part.Episode.MainEpisodeId;
        Story.BeginAt(host.Game.Store, Call().UserId, id);
        game.Send(new EpisodeStartApi { Param = { MainEpisodeId = id } });
        var arena = new LatLng(35.4437, 139.638);
        // The arena's coordinates reach the server in this request alone. No walk is saved before
        // it, so the next goal can be near the arena only if the battle's place is remembered.
        game.Send(
            new EpisodeBossBattleStartApi
            {
                Param =
                {
                    EpisodeId = id,
                    Latitude = arena.Lat,
                    Longitude = arena.Lng,
                },
            }
        );
        Meet(part);
        End(id);

        var way = game.Send(new EpisodeStartApi { Param = { MainEpisodeId = id + 1 } })!.UserDataSet!.UserMainEpisode!;
        var there = new LatLng(way.DestinationLatitude, way.DestinationLongitude);
        // Both sides are squared, so the goal lies within 300 m of the arena.
        Assert.InRange(MapMathUtil.CalculateDistanceSqr(arena, there), 0, 300 * 300);
    }

    /// <summary>Places are what they are called: in the large town, in small ones, among brooks, and far from all.</summary>
    [Theory]
    [InlineData(35.6861, 139.7235)]
    [InlineData(39.7036, 141.1527)]
    [InlineData(35.6816, 139.7652)]
    [InlineData(34.3963, 132.4594)]
    [InlineData(36.2048, 137.9)]
    [InlineData(36.739, 139.49)]
    public void The_story_leads_to_what_it_names(double latitude, double longitude)
    {
        var from = new LatLng(latitude, longitude);
        var here = Globe.ToSpot(latitude, longitude);
        // The pattern with var matches whatever Find returns; it is there to name the place, so
        // that both its coordinates can be turned into a Spot.
        Spot Find(PlaceKind kind) =>
            PlaceFinder.Find(Call(), from, kind, 3) is var place ? Globe.ToSpot(place.Lat, place.Lng) : default;

        var station = Find(PlaceKind.Station);
        Assert.Contains(host.Game.Master.Tables.Cities, city =>
            city.IsCity && (Towns.PlaceOf(city) - station).Length < 600
        );
        // Gives a number above zero on land and below zero in water, as the checks of bridge and
        // bank use it.
        Func<Spot, double> dry = Land.Atlas.Ground.Dry;
        var (middle, bank) = (Find(PlaceKind.Bridge), Find(PlaceKind.FarBank));
        Assert.True(dry(middle) < 0 && dry(bank) > 0, $"bridge {dry(middle):0}, bank {dry(bank):0}");
        // The far bank must lie beyond the middle of the bridge as seen from the start, or he
        // would not have to cross.
        Assert.True((bank - here).Length > (middle - here).Length);

        Assert.InRange((Find(PlaceKind.Street) - here).Length, 500, 4000);

        // One can fish there, which takes more than a brook.
        var shore = Find(PlaceKind.Waterside);
        // The shore itself is dry ground, but at most 14 from the water.
        Assert.InRange(dry(shore), 0, 14);
        Assert.True(PlaceFinder.HasFish(shore));
    }

    /// <summary>The town may open at the very door where somebody waits for him.</summary>
    [Fact]
    public void Who_stands_before_the_station_sees_who_waits_there()
    {
        var yokohama = host.Game.Master.Tables.Cities.Single(city => city is { Name: "横浜", IsCity: true });
        // The sites come as a list in which the station follows the shops, so the number of shops
        // is also the station's index.
        var shops = yokohama.FacilityIds.Length;
        var station = TownSites.Find(Land.Atlas, tile => Land.TileAt(tile.Corner), Towns.PlaceOf(yokohama), shops)[
            shops
        ]!;
        var door = TownSites.Door(station.Value, isStation: true);
        var (latitude, longitude) = Globe.ToDegrees(door);
        var place = PlaceFinder.Find(Call(), new LatLng(latitude, longitude), PlaceKind.Station, seed: 27);
        // The vector from the station's door to the place. Its dot product with Front is positive
        // before the station and negative behind it, and the upper limit keeps him from standing
        // far out in front.
        var way = Globe.ToSpot(place.Lat, place.Lng) - door;
        Assert.True(Spot.Dot(way, station.Value.Front) > 0, "he is behind the station");
        Assert.True(Spot.Dot(way, station.Value.Front) < 150, "he is far away");
    }

    /// <summary>The map's arrow always points straight to the place, whatever lies in between.</summary>
    [Fact]
    public void Who_walks_to_the_waterside_of_a_harbour_needn_t_cross_it()
    {
        LatLng from = new(35.4259, 139.6472);
        var here = Globe.ToSpot(from.Lat, from.Lng);
        // The choice depends on the seed, so eight of them are tried from the same spot.
        foreach (var seed in Enumerable.Range(1, 8))
        {
            var place = PlaceFinder.Find(Call(), from, PlaceKind.Waterside, seed);
            var shore = Globe.ToSpot(place.Lat, place.Lng);
            // Looks at 50 points of the straight line, from 0 to 49/50 of the way. The divisor is
            // a double, since whole numbers would make every step 0. Water down to -10 is let
            // through, so a narrow strip or the edge of the shore doesn't fail.
            Assert.DoesNotContain(Enumerable.Range(0, 50), step =>
                Land.Atlas.Ground.Dry(Spot.Between(here, shore, step / 50d)) < -10
            );
        }
    }

    /// <summary>Does what the next part waits for: giving this part's gift, or finishing the first quest. The town says so meanwhile.</summary>
    void DoErrand(StoryPart part)
    {
        // This gift is not the one that is waited for: the part stays Cleared and the town still
        // shows the errand's text.
        Deeds.Report(Call(), Deed.GiveGift, "3000002");
        var state = game.Send(new MapInitApi())!;
        Assert.True(state.UserMainEpisode.Cleared);
        Assert.Equal(part.Errand, state.Episode.ClearConditionText);
        // Both deeds are reported whichever errand it is, so one method serves for the gift and
        // for the quest alike.
        Deeds.Report(Call(), Deed.GiveGift, $"{part.Episode.TargetId}");
        Deeds.Report(Call(), Deed.FinishQuest, $"{Quests.First(Call()).Quest.QuestId}");
        Call().Raise(DividedTutorialFlag.IsClearedQuest);
    }

    /// <summary>
    /// Gives null when the server refuses the end, which the tests use as the sign that a part
    /// isn't done yet.
    /// </summary>
    EpisodeEndResponse? End(int id) => game.Send(new EpisodeEndApi { Param = { MainEpisodeId = id } });

    static CommonItem Bond(int points) => CommonItem.Of(CommonItemType.KizunaPoint, 0, points);

    /// <summary>Does what the part asks for; until then it can't end.</summary>
    void Meet(StoryPart part)
    {
        var episode = part.Episode;
        // Such a part needs no deed, so there is no refusal to check before its end.
        if (episode.ClearConditionType is ClearConditionType.ArriveAtDestination or ClearConditionType.ShowSignboard)
            return;
        // The refusal is checked before the deed is reported; afterwards the same request would
        // end the part.
        Assert.Null(End(episode.MainEpisodeId));
        // Exactly one deed is reported, chosen by the part's condition: the gift made complete,
        // the number of battles won, or else the boss defeated.
        if (episode.IsClearCompleteGiftItem)
            Deeds.Report(Call(), Deed.CompleteGift, $"{episode.TargetId}");
        else if (episode.IsClearBattleCount)
            Deeds.Report(Call(), Deed.Defeat, episode.BattleNum);
        else
            Deeds.Report(Call(), Deed.DefeatBoss, part.Enemy);
    }

    [Fact]
    public void Who_walks_away_from_the_storys_board_is_told_where_it_stands_and_goes_on()
    {
        Story.BeginAt(host.Game.Store, Call().UserId, part: 3);
        game.Send(new EpisodeStartApi { Param = { MainEpisodeId = 3 } });
        var board = Story.Progress(Call());
        // The three walks run in this order, three minutes apart. At .003 degrees, some 330 m, he
        // is still near; at .01, about 1.1 km, he is reminded; at .02 he is farther still, but the
        // reminder was given just before.
        Assert.Equal([false, true, false], [IsCalled(.003), IsCalled(.01), IsCalled(.02)]);
        // Once he has read it, the first quest leads him away.
        game.Send(new EpisodeEndForSignboardApi { Param = { MainEpisodeId = 3 } });
        // After an hour the last reminder is long past, so silence at a distance that called him
        // before comes from his having read the board.
        host.Game.Clock.Now += TimeSpan.FromHours(1);
        Assert.False(IsCalled(.01));

        bool IsCalled(double away)
        {
            // Each question moves the clock on, so the result depends on the calls before it.
            host.Game.Clock.Now += TimeSpan.FromMinutes(3);
            var walk = new MapSaveApi
            {
                Param = { Latitude = board.DestinationLatitude + away, Longitude = board.DestinationLongitude },
            };
            return (game.Send(walk)!.UserDataSet?.MapGeneralTalkList ?? []).Any(talk =>
                talk.Type == MapGeneralTalkType.RemindDestination
            );
        }
    }

    [Fact]
    public void Of_two_remarks_at_once_only_one_is_made()
    {
        // Times are kept in whole milliseconds.
        host.Game.Clock.StandAt(new DateTime(2026, 12, 21, 9, 0, 0).AddMicroseconds(700));
        var call = Call();
        Talks.Tell(call, MapGeneralTalkType.GetTreasure);
        Talks.Tell(call, MapGeneralTalkType.SendLetter);
        Assert.Single(call.News.MapGeneralTalkList!);
    }

    [Fact]
    public void The_walk_tells_once_which_station_has_opened()
    {
        Story.BeginAt(host.Game.Store, Call().UserId, part: 3);
        game.Send(new EpisodeStartApi { Param = { MainEpisodeId = 3 } });
        // The same request is sent twice from the same place: the first answer carries the news,
        // the second must not repeat it.
        Assert.Equal([1, 0], [News(), News()]);

        int News()
        {
            var here = WalkedPlace.Of(Call());
            var walk = new MapEntitiesApi { Param = { Latitude = here.Lat, Longitude = here.Lng } };
            return (game.Send(walk)!.UserDataSet?.InAppNotificationList ?? []).Count(news =>
                news.Type == InAppNotificationType.UnlockStation
            );
        }
    }

    /// <summary>
    /// Each town is paired with a piece of the text that must tell him where to go.
    /// </summary>
    [Theory]
    [InlineData("東京", "の駅前の、")]
    [InlineData("根室", "根室市の、")]
    [InlineData("八丈", "まいごの")]
    public void After_the_story_somebody_waits_where_the_player_can_walk(string town, string where)
    {
        var home = Array.Find(host.Game.Master.Tables.Cities, city => city.Name == town)!.LatLng;
        // He has to live there before the part starts, since its goal and its text are made for
        // the place where he is.
        WalkedPlace.Keep(Call(), home);
        Story.BeginAt(host.Game.Store, Call().UserId, part: 27);
        var begun = game.Send(new EpisodeStartApi { Param = { MainEpisodeId = 27 } })!;
        Assert.True(FarWay.IsWalk(home, begun.UserDataSet!.UserMainEpisode!.Destination));
        Assert.Contains(where, begun.MainEpisode.ClearConditionText);
        // This particle follows a name, so a text that begins with it would have an empty name
        // before it.
        Assert.False(begun.MainEpisode.ClearConditionText.StartsWith("の"));
    }

    [Fact]
    public void The_gift_that_the_story_fishes_for_bites()
    {
        var call = Call();
        var part = call.Master.Story.First(part =>
            part.Episode.ClearConditionType == ClearConditionType.CompleteGiftItemByFishing
        );
        // Sets the part directly, without starting it; the fishing request has to find the wanted
        // gift from this record.
        call.Change(new UserMainEpisode { MainEpisodeId = part.Episode.MainEpisodeId });
        call.Give(
            new CommonItem
            {
                Type = CommonItemType.ConsumableItem,
                Id = FishingRules.FirstRod,
                Amount = 1,
            }
        );
        var rod = call.All<UserConsumableItem>().First(item => item.ConsumableItemId == FishingRules.FirstRod);
        // Four pulls, each with exactly one catch, so that a single lucky one can't pass the test.
        for (var i = 0; i < 4; i++)
        {
            var pull = new FishingPullApi
            {
                Param = { UserConsumableItemId = rod.UserConsumableItemId, FishShadowSize = FishShadowSize.Small },
            };
            Assert.Equal(part.Episode.TargetId, game.Send(pull)!.FishingResult.Enemies.Single().GiftItemId);
        }
    }

    [Fact]
    public void Ground_that_was_new_counts_once_when_the_folding_map_closes()
    {
        var call = Call();
        var rule = Array.Find(call.Master.Quests, rule => rule.Deed == Deed.Explore)!;
        // What he saw before it opened doesn't count.
        for (var i = 0; i < rule.Quest.RequiredAmount; i++)
            Explored.Keep(call, new(35.7 + i, 135.7));
        Quests.Open(call, rule);
        Assert.Empty(game.Send(new MapUpdateHexQuestApi())!.ClearedQuests);
        // The same latitudes four degrees farther east are new ground, and now they count.
        for (var i = 0; i < rule.Quest.RequiredAmount; i++)
            Explored.Keep(call, new(35.7 + i, 139.7));

        Assert.Equal(rule.Quest.QuestId, Assert.Single(game.Send(new MapUpdateHexQuestApi())!.ClearedQuests).QuestId);
        // Asking again without new ground must not clear the quest a second time.
        Assert.Empty(game.Send(new MapUpdateHexQuestApi())!.ClearedQuests);
    }

    /// <summary>One performer a day waits in sight, and pays for patience once.</summary>
    [Fact]
    public void Each_day_somebody_has_a_small_story()
    {
        var call = Call();
        Assert.Empty(game.Send(new MapInitApi())!.SideEpisodes);
        // While he is in the far town, they are at home.
        call.Change(new UserMainEpisode { MainEpisodeId = 21 });
        Assert.Empty(game.Send(new MapInitApi())!.SideEpisodes);
        call.Change(new UserMainEpisode { MainEpisodeId = 26, Cleared = true });
        // The stories are expected in the order of the table, one for each day.
        foreach (var story in call.Master.SideStories)
        {
            var state = game.Send(new MapInitApi())!;
            var (episode, place) = (state.SideEpisodes.Single(), state.UserSideEpisodes.Single());
            Assert.Equal(story.Episode.SideEpisodeId, episode.SideEpisodeId);
            var here = state.UserDataSet!.UserLocation!;
            // He can be seen from where the player stands, but isn't right on top of him: 10 to
            // 200 m.
            Assert.InRange(
                MapMathUtil.CalculateDistance(
                    new LatLng(here.Latitude, here.Longitude),
                    new LatLng(place.DestinationLatitude, place.DestinationLongitude),
                    out _,
                    out _
                ),
                10,
                200
            );
            var end = new SideEpisodeEndApi { Param = { SideEpisodeId = episode.SideEpisodeId } };
            AssertGets(() =>
            {
                var told = game.Send(end)!;
                Assert.All(told.TotalDropItems, item => Assert.NotEqual("", item.Name));
                return [.. told.TotalDropItems, Bond(told.KizunaPointUp.AddedPoint)];
            });
            // The second end is compared with its own dropped items alone, without bond points.
            AssertGets(() => game.Send(end)!.TotalDropItems);
            // Once told, the story is gone for the rest of the day; the next one needs the clock
            // to move on by a day.
            Assert.Empty(game.Send(new MapInitApi())!.SideEpisodes);
            host.Game.Clock.Now += TimeSpan.FromDays(1);
        }
        // A day has passed here too, so the list is empty because each story has been told, not
        // because today's is over.
        Assert.Empty(game.Send(new MapInitApi())!.SideEpisodes);
    }

    /// <summary>Signs and what opens by itself: in the end there is no quest that nobody ever offered.</summary>
    [Fact]
    public void There_is_always_a_next_quest()
    {
        var call = Call();
        call.Change(new UserMainEpisode { MainEpisodeId = 26, Cleared = true });
        call.Raise(DividedTutorialFlag.IsClearedQuest);
        // At most as many rounds as there are quests, for the three hours together. A quest that
        // stays open after its deed would otherwise keep the loop running for ever.
        var left = call.Master.Quests.Length;
        // Some can only be done early in the morning, or in the evening.
        foreach (var hour in (int[])[12, 6, 18])
        {
            // Each hour belongs to a new day, so the clock moves forward even from 12 to 6.
            host.Game.Clock.Now = host.Game.Clock.Now.Date.AddDays(1).AddHours(hour);
            // Opens what needs no sign, now that the hour has changed.
            Quests.OpenMore(Call());
            while (Quests.Open(call).FirstOrDefault(CanBeDone) is { } rule)
            {
                Assert.True(left-- > 0, $"{rule.Quest.Title} doesn't end");
                // While any quest is left to do, there are one to three of them at a time.
                Assert.InRange(Quests.Open(call).Count(CanBeDone), 1, 3);
                // These two deeds are reported with the quest's own number, the others with what
                // the rule names.
                var with = rule.Deed is Deed.Reach or Deed.DefeatBoss ? $"{rule.Quest.QuestId}" : rule.Of;
                Deeds.Report(Call(), rule.Deed, 10, with);
                // ToArray fixes the list before Receive changes the quests that it was read from.
                foreach (var done in Quests.Known(call).Select(rule => Quests.For(call, rule)).ToArray())
                    if (done.Status == QuestStatus.NotReceive)
                        Quests.Receive(Call(), done.QuestId);
            }
            // All but the first one, with which the story begins them. Who never plays at an hour knows of its quests too.
            Assert.Equal(
                call.Master.Quests.Count(rule => rule.Only.Length == 0) - 1,
                Quests.Known(call).Count(rule => !rule.Quest.IsLocal)
            );
        }

        // Leaves out local quests and those whose time of day doesn't include the clock's present
        // hour; they would never be finished in this round.
        bool CanBeDone(QuestRule rule) =>
            !rule.Quest.IsLocal
            && TimeUtility.IsInTimeOfDay(rule.Quest.AppearStartAt, rule.Quest.AppearEndAt, host.Game.Clock.Now);
    }
}
