/*
 * Checks what becomes of things that a user is given: how many find room, which list of the answer
 * reports them, and when they turn into something else. The tests work on a `Call` made directly
 * on the game, and only the constructor sends a request, to register a user. The host is shared
 * through the fixture, so the tests are kept apart by that user: xUnit builds a new instance for
 * each test and each row.
 */
using Brevant.Net;
using LocalServers;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class HoldingsTests : IClassFixture<SharedServers>
{
    /// <summary>
    /// Belongs to the fixture, which is why this class doesn't dispose it.
    /// </summary>
    readonly ServerHost host;
    readonly string user;

    public HoldingsTests(SharedServers servers)
    {
        host = servers.Host;
        using var game = new ServerClient(host.Url);
        user = game.Register().Id;
    }

    /// <summary>`given` is how many of the items find room, `has` what the user then has.</summary>
    [Theory]
    [InlineData(CommonItemType.Gold, 0, 100, 100, "gold 400")]
    [InlineData(CommonItemType.KizunaPoint, 0, 5, 5, "bond 5")]
    [InlineData(CommonItemType.Item, 4000001, 20, 20, "items 20")]
    [InlineData(CommonItemType.Item, 4000012, 120, 99, "items 99")]
    [InlineData(CommonItemType.GiftItem, 3000001, 1200, 999, "gifts 999")]
    [InlineData(CommonItemType.GiftPiece, 3000001, 3, 3, "pieces 3")]
    [InlineData(CommonItemType.LocalGiftPiece, 3000001, 44, 44, "gifts 2, pieces 4")]
    [InlineData(CommonItemType.ConsumableItem, 4000111, 21, 20, "consumables 20")]
    [InlineData(CommonItemType.Leg, 1, 2, 2, "parts 3")]
    [InlineData(CommonItemType.Body, 1, 1, 0, "")]
    [InlineData(CommonItemType.Backpack, 2, 1, 1, "parts 1")]
    [InlineData(CommonItemType.OrnamentItem, 1, 2, 2, "ornaments 2")]
    [InlineData(CommonItemType.MyRoomObject, 1, 2, 2, "furniture 2")]
    [InlineData(CommonItemType.MyRoomCatalog, 1, 1, 1, "catalogues 1")]
    public void Everything_given_finds_its_place(CommonItemType type, int id, int amount, int given, string has)
    {
        // Some rows begin with what a new user has: 100 gold make 400 because he starts with 300,
        // and 2 legs make 3 because he has one. Of 44 local pieces 40 become 2 gifts at 20 pieces
        // each, and 4 stay pieces.
        var answer = new ResponseBase();
        var item = new CommonItem
        {
            Type = type,
            Id = id,
            Amount = amount,
        };
        Assert.Equal(given, new Call(host.Game, user, answer).Give(item));
        // Where nothing finds room, as with the body, the answer may have no data set at all; an
        // empty one then gives the empty text.
        Assert.Equal(has, Tell(answer.UserDataSet ?? new UserDataSet()));
    }

    [Fact]
    public void A_prefectures_own_gift_is_whole_in_the_book_once_its_pieces_are_together()
    {
        var gift = host.Game.Master.Tables.GiftItemList.First(gift => gift.AreaNameJapanese != "");
        var call = new Call(host.Game, user, new ResponseBase());
        // One piece short there must be no page yet; the single piece given next completes the
        // gift and registers it.
        call.Give(CommonItem.Of(CommonItemType.GiftPiece, gift.Id, gift.RequirePieceAmount - 1));
        Assert.Null(YellBook.PageOf(call, gift.Id));
        call.Give(CommonItem.Of(CommonItemType.GiftPiece, gift.Id));
        Assert.True(YellBook.PageOf(call, gift.Id) is { IsRegistered: true } page && YellBook.HasReward(page));
    }

    [Fact]
    public void Of_a_part_that_he_owns_already_he_gets_the_worth()
    {
        var call = new Call(host.Game, user, new ResponseBase());
        call.Hand(
            new CommonItem
            {
                Type = CommonItemType.Pattern,
                Id = 1,
                Amount = 1,
            },
            "ごほうび"
        );
        // A new user owns pattern 1 already, so `Hand` has to leave a present that says so, and
        // `Take` must accept it.
        var present = Assert.Single(Presents.Waiting(call), present => present.Message.Contains("もう持っている"));
        Assert.NotNull(Presents.Take(call, present.Id));
    }

    /// <summary>
    /// Names the lists that an answer has filled, in the fixed order below, and leaves out those
    /// that are null. For most it tells the amount in the last row; for consumables and catalogues
    /// it counts the rows. A list that is there but empty would throw at `[^1]`.
    /// </summary>
    static string Tell(UserDataSet set) =>
        string.Join(
            ", ",
            new (string What, int? Amount)[]
            {
                ("gold", set.CurrentGold?.Gold),
                ("bond", set.UserKizunaPoint?.Point),
                ("items", set.UserItems?[^1].Amount),
                ("gifts", set.UserGiftItems?[^1].Amount),
                ("pieces", set.UserGiftPieces?[^1].Amount),
                ("consumables", set.UserConsumableItems?.Length),
                ("parts", set.UserEquipmentSetList?[^1].Amount),
                ("ornaments", set.UserOrnamentItems?[^1].Amount),
                ("furniture", set.UserMyRoomStorageList?[^1].Amount),
                ("catalogues", set.UserMyRoomCatalogList?.Length),
            }
                .Where(entry => entry.Amount is not null)
                .Select(entry => $"{entry.What} {entry.Amount}")
        );
}
