/*
 * Furnishes a player's room over the client and checks what is kept, what is shown as new and what
 * is refused. Room, Deploy and Buy wrap the requests and return null or fail when the server
 * refuses. A request for the room is more than a look: the news about shop articles is read from
 * the store after it, so tests call Room() before News().
 */
using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class FurnishingTests : OneUserTests
{
    [Fact]
    public void A_room_stays_as_it_was_furnished()
    {
        var (moved, stored) = (Room().ObjectList[0], Room().ObjectList[1]);
        // A piece travels as text with its own id, its kind and its place. These numbers are found
        // again below as X 3, Z 4 and the direction Left.
        Deploy($"{moved.UserMyRoomObjectId}:{moved.MyRoomObjectId}:3:0:4:3");
        game.Send(
            new MyRoomStoreObjectsApi { Param = { RoomNumber = 1, UserMyRoomObjectIds = [stored.UserMyRoomObjectId] } }
        );
        game.Send(new MyRoomSetRoomNameApi { Param = { RoomNumber = 1, Name = "ひみつきち" } });
        // The room must come back from the saved data, not from the server's memory.
        Restart();

        var room = Room();
        var found = room.ObjectList.Single(piece => piece.UserMyRoomObjectId == moved.UserMyRoomObjectId);
        Assert.Equal((3, 4, MyRoomObjectDirection.Left), (found.PositionX, found.PositionZ, found.Direction));
        Assert.DoesNotContain(room.ObjectList, piece => piece.UserMyRoomObjectId == stored.UserMyRoomObjectId);
        Assert.Equal("ひみつきち", room.RoomName);
        using var guest = new ServerClient(host.Url);
        guest.Register();
        var seen = guest.Send(new MyRoomEnterAnotherUserMyRoomApi { Param = { TargetUserId = room.UserId } })!;
        // A guest gets the room by another request, so both answers are packed and compared as a
        // whole.
        Records.AssertKept(Wire.Pack(room), Wire.Pack(seen.UserMyRoomInfo), "the room as a guest sees it");
        // Out of the storage it comes once.
        Assert.NotNull(Deploy($":{stored.MyRoomObjectId}:0:0:0:0"));
        Assert.Null(Deploy($":{stored.MyRoomObjectId}:0:0:0:0"));
    }

    [Fact]
    public void What_a_rank_or_a_catalogue_opens_is_new_until_the_player_has_looked()
    {
        var table = host.Game.Master.Tables.MyRoomShopItemList;
        // With the room opened by the tutorial and looked at once, the start is without news. What
        // appears later comes from the rank or the catalogue.
        Call().Raise(DividedTutorialFlag.OpenMyRoom);
        Room();
        Assert.Empty(News());

        var user = Call().User;
        user.RankGauge.Level = 2;
        Call().Change(user);
        // News is counted by group: three new articles in one group make one badge.
        var opened = table.Where(item => item is { RequiredRank: 2, CatalogId: 0 }).ToLookup(item => item.GroupId);
        var first = game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!;
        Assert.Equal(opened.Count, first.BadgeDataSet!.NewMyRoomShopItemGroupCount);
        Assert.Equal(opened.Select(group => (uint)group.Key).Order(), News());

        // Looking at a group is what takes its mark away, so each opened group is shown once. The
        // restart then checks that this was saved.
        foreach (var group in opened)
            game.Send(new MyRoomShowShopItemApi { Param = { MyRoomShopItemGroupId = (uint)group.Key } });
        Restart();
        Room();
        Assert.Empty(News());

        // The other way to something new: a catalogue received while the rank stays the same.
        var catalogue = (int)table.First(item => item.CatalogId > 0).CatalogId;
        Call().Give(CommonItem.Of(CommonItemType.MyRoomCatalog, catalogue, 1));
        Room();
        Assert.NotEmpty(News());

        // Reads the stored groups at each call and sorts them, because they are compared in order.
        IEnumerable<uint> News() =>
            Call()
                .All<UserMyRoomShopItemGroup>()
                .Where(group => group.IsNewBadge)
                .Select(group => group.MyRoomShopItemGroupId)
                .Order();
    }

    /// <summary>The first BOSS may bring two ranks at once.</summary>
    [Fact]
    public void What_two_of_the_first_ranks_open_fits_on_one_page()
    {
        const int page = 6;
        var master = host.Game.Master;
        // The names of what a rank opens: equipment unlocked at exactly this rank, and room
        // articles that need no catalogue. Articles that share a name count once.
        string[] Opened(int rank) =>
            [
                .. Enum.GetValues<EquipmentType>()
                    .SelectMany(master.PartsOf)
                    .Where(part => part.UnlockValue == rank)
                    .Select(part => part.Name),
                .. master
                    .Tables.MyRoomShopItemList.Where(item => item.CatalogId == 0 && item.RequiredRank == rank)
                    .Select(item => item.Name)
                    .Distinct(),
            ];
        // Tests ranks 2 with 3 and 3 with 4. If one rank opens 4 things and the next 3, that makes
        // 7 and doesn't fit.
        for (var rank = 2; rank < 4; rank++)
            Assert.InRange(Opened(rank).Length + Opened(rank + 1).Length, 2, page);
    }

    [Theory]
    [InlineData("another's piece")]
    [InlineData("a piece as another kind")]
    [InlineData("less than one article")]
    [InlineData("an article above the rank")]
    [InlineData("an article of a catalogue that he hasn't got")]
    [InlineData("a sale of nothing")]
    [InlineData("a block that is always open")]
    [InlineData("a room above the rank")]
    public void What_a_player_may_not_do_is_refused(string deed)
    {
        var piece = Room().ObjectList[0];
        // Each deed breaks one rule. The last arm takes whatever has no arm of its own, here the
        // room above the rank, so a new deed needs an arm or it would test that room again.
        var answer = deed switch
        {
            "another's piece" => Deploy($"{Guid.NewGuid():N}:{piece.MyRoomObjectId}:0:0:0:0"),
            "a piece as another kind" => Deploy($"{piece.UserMyRoomObjectId}:{piece.MyRoomObjectId + 1}:0:0:0:0"),
            "less than one article" => Buy(article => article.RequiredRank <= 1, 0),
            "an article above the rank" => Buy(article => article.RequiredRank > 1, 1),
            "an article of a catalogue that he hasn't got" => Buy(
                article => article.CatalogId > 0 && article.RequiredRank <= 1,
                1
            ),
            "a sale of nothing" => game.Send(
                new MyRoomSellForStorageItemsApi
                {
                    Param =
                    {
                        SellItems =
                        [
                            new()
                            {
                                // This piece stands in the room, so there is none of it in the
                                // storage to sell.
                                Type = MyRoomItemType.Object,
                                Id = piece.MyRoomObjectId,
                                Amount = 1,
                            },
                        ],
                    },
                }
            ),
            "a block that is always open" => game.Send(
                new MyRoomUpdateFloorApi { Param = { RoomNumber = 1, LockPositionIndexList = [40] } }
            ),
            _ => game.Send(new MyRoomBuyRoomApi { Param = { RoomNumber = 2 } }),
        };
        Assert.Null(answer);
        // A refusal has to come with words that the player can read.
        Assert.NotEmpty(game.Error!.Message);
    }

    UserMyRoomInfo Room() => game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.UserMyRoomInfo;

    object? Deploy(string piece) =>
        game.Send(new MyRoomDeployObjectApi { Param = { RoomNumber = 1, DeployObjects = [piece] } });

    /// <summary>
    /// Throws if no article matches, so a table without such an article can't pass for a refusal by
    /// the server.
    /// </summary>
    object? Buy(Func<MyRoomShopItem, bool> which, ushort amount) =>
        game.Send(
            new MyRoomBuyApi
            {
                Param =
                {
                    MyRoomShopItemId = host.Game.Master.Tables.MyRoomShopItemList.First(which).MyRoomShopItemId,
                    Amount = amount,
                },
            }
        );
}
