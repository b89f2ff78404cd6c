/*
 * Checks the content the servers load: tables are filled and unique, references between them lead
 * somewhere, and slips in a CSV file are named or left out. Further tests turn latitude and
 * longitude into spots on the map and measure how far heliports, landmarks and town houses stand
 * from roads and from each other. Most tests read the one shared Data, while the CSV tests write
 * small temporary files of their own.
 */
using Brevant.Net;
using Country;
using LocalServers;
using LocalServers.Game;
using LocalServers.Tables;

namespace Tests.LocalServers;

public class MasterDataTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test; being static, the content is loaded
    /// once for them all, so no test may change it.
    /// </summary>
    static readonly MasterData Data = new(ServerSettings.FindContent());

    [Fact]
    public void Every_table_is_filled_and_its_ids_are_unique()
    {
        // An empty table would pass as unique, which is why a least number of rows is asked for
        // too. Ids 1, 2, 2 give 3 rows but 2 distinct ids and fail.
        void Unique<T, TId>(T[] rows, int least, Func<T, TId> id)
        {
            Assert.True(rows.Length >= least, $"{rows.Length} rows of {typeof(T).Name}");
            Assert.Equal(rows.Length, rows.Select(id).Distinct().Count());
        }
        var tables = Data.Tables;
        Unique(Data.Items, 25, item => item.Id);
        Unique(Data.ConsumableItems, 30, item => item.ConsumableItemId);
        Unique(Data.Performers, 8, performer => performer.PellomaId);
        Unique(Data.Lives, 24, live => live.Id);
        Unique(tables.PrefectureInfoList, 47, prefecture => prefecture.AreaType);
        Unique(tables.Cities, 1224, city => city.Id);
        Unique(tables.GiftItemList, 60, gift => gift.Id);
        // Both books count as one list: a gift may have its page in either but not in both, and
        // with 60 gifts at least 60 pages are needed.
        Unique([.. tables.GiftItemBookList, .. tables.LocalGiftItemBookList], tables.GiftItemList.Length, page =>
            page.GiftItemId
        );
        Unique(tables.OrnamentItemList, 12, ornament => ornament.OrnamentItemId);
        Unique(tables.MyRoomObjectList, 70, furniture => furniture.MyRoomObjectId);
        Unique(tables.MyRoomShopItemList, tables.MyRoomObjectList.Length, article => article.MyRoomShopItemId);
        // Each list is checked by itself, so two lists may share an id. T is Equipment for them
        // all, so a failure message gives that name whichever list is too short.
        foreach (
            var parts in (Equipment[][])
                [
                    tables.Bodies,
                    tables.Legs,
                    tables.Accessories,
                    tables.Eyes,
                    tables.Mouths,
                    tables.Backpacks,
                    tables.Patterns,
                ]
        )
        {
            Unique(parts, 4, part => part.EquipmentId);
            Unique(parts, 4, part => part.ModelId);
        }
    }

    /// <summary>Games cache the picture of a piece of news by its version.</summary>
    [Fact]
    public void News_with_another_picture_have_another_version() =>
        Assert.All(Data.News.GroupBy(news => news.Version), same =>
            Assert.Single(same.Select(news => Data.NewsPictures[news.Id]).Distinct())
        );

    [Fact]
    public void What_a_table_names_exists()
    {
        // Held as uint to match the ItemId of the prices; the constants further down are cast for
        // the same reason.
        var items = Data.Items.Select(item => (uint)item.Id).ToHashSet();
        Assert.All(Data.Tables.MyRoomShopItemList, article =>
            Assert.All(article.RequiredItemList, price => Assert.Contains(price.ItemId, items))
        );
        var performers = Data.Performers.Select(performer => performer.PellomaId).ToHashSet();
        // Assert.Subset takes the larger set first, so each id a live names must be among the
        // performers.
        Assert.All(Data.Lives, live => Assert.Subset(performers, live.PellomaIds.ToHashSet()));
        // 0 is accepted beside the performers' ids, so an ornament can go without a performer.
        Assert.All(Data.Tables.OrnamentItemList, ornament => Assert.Contains(ornament.PellomaId, performers.Append(0)));
        var ornaments = Data.Tables.OrnamentItemList.Select(ornament => ornament.OrnamentItemId).ToHashSet();
        Assert.All(Data.Tables.OrnamentItemSetList, set => Assert.Subset(ornaments, set.OrnamentItemIds.ToHashSet()));
        foreach (
            var id in (int[])
                [
                    CommonItem.COIN_ITEM_ID,
                    CommonItem.REDSPARK_ITEM_ID,
                    CommonItem.GREENSPARK_ITEM_ID,
                    CommonItem.BLUESPARK_ITEM_ID,
                    CommonItem.FISHINGROD_ITEM_ID,
                    CommonItem.CASINO_SHIP_ITEM_ID,
                    CommonItem.MEMORY_PIECE_ID,
                ]
        )
            Assert.Contains((uint)id, items);
    }

    [Theory]
    [InlineData("Id,Nmae\n1,a\n", "Nmae")]
    [InlineData("Id,Name\n1,a\nx,b\n", "\"x\" for Id")]
    [InlineData("Id,Type\n1,Coyn\n", "\"Coyn\" for Type")]
    [InlineData("Id,Name\n1,a,b\n", "3 cells")]
    [InlineData("Id,Name\n1,a\n\"2,b\n3,c\n", "line 3: has 1 cells")]
    [InlineData("Id,Name\n1,a\n2,c\n1,d\n", "line 4: has the Id of line 2")]
    public void A_slip_in_a_table_is_named(string text, string named)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, text);
        // Any type of exception will do; what is held fast is that its message names the slip.
        Assert.Contains(named, Assert.ThrowsAny<Exception>(() => new CsvTable(file).Read<Item>()).Message);
        File.Delete(file);
    }

    [Fact]
    public void The_servers_go_on_without_a_row_that_is_written_wrongly()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "Id,Name\n1,a\nx,b\n3,c,c\n4,d\n4,e\n");
        // The same Read that throws for a slip elsewhere goes on inside LeaveOutRows. Of the five
        // rows, x is no Id, "3,c,c" has a cell too many and "4,e" repeats an Id, where the earlier
        // row wins; a and d remain.
        var items = Slips.LeaveOutRows(() => new CsvTable(file).Read<Item>());
        Assert.Equal(["a", "d"], items.Select(item => item.Name));
        File.Delete(file);
    }

    [Fact]
    public void No_house_stands_on_a_heliport_and_no_rails_lead_over_it() =>
        Assert.All(Data.Tables.Heliports, heliport =>
        {
            var at = Globe.ToSpot(heliport.Latitude, heliport.Longitude);
            Assert.True(Land.IsOpen(at, 10), heliport.Name);
            var map = Land.TileAt(at);
            Assert.All(map.Roads, road =>
            {
                // Nodes are relative to the tile's corner, so the spot is shifted likewise first.
                // Taking off half the road's width gives the gap to its edge: 27 from the middle
                // of a road with a half width of 5 leaves 22, which passes.
                var away = (at - map.Tile.Corner).To(map.Nodes[road.From], map.Nodes[road.To]) - road.Kind.Half();
                Assert.True(away > 20, $"{heliport.Name}: {road.Kind} {away:0} m away");
            });
        });

    [Fact]
    public void Landmarks_stand_beside_the_streets() => Assert.All(Data.Landmarks, landmark =>
        {
            var at = Globe.ToSpot(landmark.Latitude, landmark.Longitude);
            Assert.True(Land.IsOpen(at, 4), $"{landmark.Id}");
            var map = Land.TileAt(at);
            Assert.All(map.Roads, road =>
            {
                // Measured as for the heliports, from the road's edge, but a gap of just over 5 is
                // enough, as landmarks belong near streets.
                var away = (at - map.Tile.Corner).To(map.Nodes[road.From], map.Nodes[road.To]) - road.Kind.Half();
                Assert.True(away > 5, $"{landmark.Id}: {road.Kind} {away:0} m away");
            });
        });

    /// <summary>The towns' large houses are placed by a search, which may end elsewhere once the country has changed.</summary>
    [Fact]
    public void No_shop_of_a_town_stands_on_its_heliport_or_its_landmark()
    {
        // Distances between middle points, with more room asked around a heliport: a house 30 away
        // from it is blocked, while one 30 away from the landmark is fine.
        const double room = 40,
            landmarkRoom = 20;
        // Repeats the site search for each heliport's city, with as many sites as the city has
        // facilities. The step of (1, 1) from a tile's corner gives a point off its border, so
        // that TileAt finds that very tile. Places without a site are null and skipped, and the
        // last site is not compared. A landmark is matched by having the city's Id; First throws
        // if there is none.
        var blocked =
            from heliport in Data.Tables.Heliports.AsParallel()
            let city = Data.Tables.Cities.First(city => city.Id == heliport.CityId)
            let sites = TownSites.Find(
                Land.Atlas,
                tile => Land.TileAt(tile.Corner + new Spot(1, 1)),
                Globe.ToSpot(city.Latitude, city.Longitude),
                city.FacilityIds.Length
            )
            let at = Globe.ToSpot(heliport.Latitude, heliport.Longitude)
            let landmark = Data.Landmarks.First(landmark => landmark.Id == city.Id)
            let landmarkAt = Globe.ToSpot(landmark.Latitude, landmark.Longitude)
            where
                sites[..^1]
                    .Any(site =>
                        site is { } house
                        && ((house.At - at).Length < room || (house.At - landmarkAt).Length < landmarkRoom)
                    )
            select heliport.Name;
        // A failure lists the names of the blocked heliports, in no fixed order because the query
        // runs in parallel.
        Assert.Empty(blocked);
    }
}
