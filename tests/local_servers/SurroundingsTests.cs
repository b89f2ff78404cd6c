/*
 * Walks the map as a player would and checks what the server lays round each position: enemies,
 * things and treasures on the map, and the same inside a dungeon. Ask sends the map request at a
 * fixed moment, and Places folds the three lists of its answer into one table from id to position,
 * so that two answers can be compared. The tests about taking things send the same request again,
 * on the map also after Restart, and expect what was taken to be missing. Dungeons searches
 * westwards for an entrance.
 */
using Brevant.Net;
using Country;
using LocalServers.Game;

namespace Tests.LocalServers;

/// <summary>Enemies, places and finds that the server puts round the robots.</summary>
public sealed class SurroundingsTests : OneUserTests
{
    /// <summary>Each square of the country changes at an hour of its own; here none does in the middle of a test.</summary>
    DateTime? now;

    /// <summary>
    /// The first call notes the server's time and each later one sets the clock back to it. The
    /// moment is kept in the test and not in the server, so answers before and after Restart are
    /// for the same time.
    /// </summary>
    MapEntitiesResponse Ask(Spot at)
    {
        host.Game.Clock.StandAt(now ??= host.Game.Clock.Now);
        var api = new MapEntitiesApi();
        (api.Param.Latitude, api.Param.Longitude) = Globe.ToDegrees(at);
        return game.Send(api)!;
    }

    /// <summary>
    /// ToDictionary throws on a repeated key, so an id that occurs twice, even in two different
    /// lists, fails the test.
    /// </summary>
    static Dictionary<string, Spot> Places(MapEntitiesResponse answer) =>
        answer
            .SpawnLocations.Select(enemy => (enemy.UniqueId, (MapPlace)enemy))
            .Concat(answer.MapItems.Select(thing => (thing.UniqueId, (MapPlace)thing)))
            .Concat(answer.Treasures.Select(box => (box.UniqueId, (MapPlace)box)))
            .ToDictionary(entry => entry.UniqueId, entry => Globe.ToSpot(entry.Item2.Latitude, entry.Item2.Longitude));

    /// <summary>A walk of 10 km from a station, through suburbs and rice to the mountains and along a coast.</summary>
    [Theory]
    [InlineData(35.681, 139.767, -1, .1)]
    [InlineData(38.26, 140.88, .3, -1)]
    [InlineData(33.59, 130.42, -1, .2)]
    [InlineData(26.33, 127.8, .35, -1)]
    public void A_walker_meets_something_everywhere_and_from_each_side_the_same(
        double latitude,
        double longitude,
        double east,
        double south
    )
    {
        var atlas = new Atlas();
        var way = new Spot(east, south).Unit;
        var at = Globe.ToSpot(latitude, longitude);
        Dictionary<string, Spot> before = [];
        Dictionary<Tile, TileMap> maps = [];
        // Makes the map of a tile once and keeps it, as many places on the way share a tile.
        TileMap MapAt(Spot place) =>
            maps.TryGetValue(Tile.Of(place), out var map) ? map : maps[Tile.Of(place)] = atlas.Make(Tile.Of(place));
        for (var step = 0; step < 25; step++, at += way * 400)
        {
            var seen = Places(Ask(at));
            foreach (var (id, place) in seen)
            {
                Assert.True(atlas.Ground.Dry(place) > 0, $"{id} lies in water");
                var tile = MapAt(place);
                // House positions count from the corner of their tile, hence the sum. The smaller
                // half of a house is the radius of a circle that fits inside it however it is
                // turned: with halves of 5 and 8, a place 4.9 from the middle fails.
                Assert.DoesNotContain(tile.Buildings, house =>
                    (house.At + tile.Tile.Corner - place).Length < Math.Min(house.HalfWidth, house.HalfDepth)
                );
            }
            // After a step of 400, what was seen before and is now at most 799 away must still be
            // there; farther places may drop out. On the first step there is nothing to compare.
            foreach (var (id, place) in before)
                Assert.True((place - at).Length > 799 || seen.ContainsKey(id), $"{id} is gone from {place}");
            // Over water nothing has to be near.
            if (atlas.Ground.Dry(at) > 0)
                Assert.Contains(seen.Values, place => (place - at).Length < 300);
            before = seen;
        }
    }

    /// <summary>Part 1 asks for battles, part 4 for a walk into the woods.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(4, true)]
    public void Only_who_looks_for_enemies_finds_them_side_by_side(int part, bool isApart)
    {
        Story.BeginAt(host.Game.Store, Call().UserId, part);
        var enemies = Ask(Globe.ToSpot(35.7, 139.7))
            .SpawnLocations.Select(enemy => Globe.ToSpot(enemy.Latitude, enemy.Longitude))
            .ToArray();
        // All is true for an empty array, so without this the case with enemies apart would pass
        // with no enemies at all.
        Assert.NotEmpty(enemies);
        // Each enemy counts itself at distance 0, so a count of 1 means that no other is nearer
        // than 399. For false it is enough that one pair stands closer.
        Assert.Equal(isApart, enemies.All(one => enemies.Count(other => (other - one).Length < 399) == 1));
    }

    [Fact]
    public void What_was_taken_is_given_once_and_stays_away_after_a_restart()
    {
        var station = Globe.ToSpot(35.7, 139.7);
        var before = Ask(station);
        var thing = before.MapItems[0];
        var box = before.Treasures[0];
        // The id stands twice in the request, and the request goes out twice below, while Things
        // names the items a single time.
        var save = new MapSaveApi { Param = { AcquiredMapItemUniqueIds = [thing.UniqueId, thing.UniqueId] } };
        var open = new MapOpenTreasureApi { Param = { UniqueId = box.UniqueId } };

        AssertGets(() =>
        {
            Assert.NotNull(game.Send(save));
            Assert.NotNull(game.Send(save));
            return Things(thing);
        });
        AssertGets(() => game.Send(open)!.DropItems);
        // A second opening gets no answer, unlike a second save, which is answered.
        Assert.Null(game.Send(open));

        Restart();
        // Compares the ids in order too, so what remains must also keep its sequence.
        Assert.Equal(
            Places(before).Keys.Where(id => id != thing.UniqueId && id != box.UniqueId),
            Places(Ask(station)).Keys
        );
    }

    [Fact]
    public void A_dungeon_has_enemies_things_and_a_treasure_that_are_taken_once()
    {
        var area = Dungeons(Globe.ToSpot(35.7, 139.7)).First(areas => areas.Length > 0)[0];
        var enter = new NamedAreaEnterApi { Param = { NamedAreaId = area.NamedArea.Id } };
        (enter.Param.Latitude, enter.Param.Longitude) = (area.Latitude, area.Longitude);
        var inside = game.Send(enter)!;
        Assert.Equal(4, inside.SpawnLocations.Length);
        var enemy = inside.SpawnLocations[1].UniqueId;
        Assert.NotEmpty(game.Send(new NamedAreaBattleStartApi { Param = { UniqueId = enemy } })!.Enemies);
        var thing = inside.MapItems[0];
        var save = new NamedAreaSaveApi { Param = { AcquiredMapItemUniqueIds = [thing.UniqueId, thing.UniqueId] } };
        AssertGets(() =>
        {
            Assert.NotNull(game.Send(save));
            return Things(thing);
        });
        var open = new NamedAreaOpenTreasureApi { Param = { UniqueId = inside.Treasures[0].UniqueId } };
        AssertGets(() => game.Send(open)!.DropItems);
        Assert.Null(game.Send(open));
        var again = game.Send(enter)!;
        Assert.Equal((inside.MapItems.Length - 1, 0), (again.MapItems.Length, again.Treasures.Length));
    }

    /// <summary>The dungeons along a way to the west.</summary>
    IEnumerable<NamedAreaCommon[]> Dungeons(Spot at)
    {
        // Runs only as far as the caller reads: First stops the requests at the first answer with
        // a dungeon, at most 15,200 west of the start.
        for (var step = 0; step < 20; step++)
        {
            var api = new MapPoiApi();
            (api.Param.Latitude, api.Param.Longitude) = Globe.ToDegrees(at - new Spot(step * 800, 0));
            yield return game.Send(api)!.NamedAreas;
        }
    }

    static IEnumerable<CommonItem> Things(Brevant.Net.MapItem thing) =>
        thing.Items.Select(item => CommonItem.Of(CommonItemType.Item, (int)item.ItemId, (int)item.Amount));
}
