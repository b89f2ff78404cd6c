using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// The roulette hall, from its door to the chips that come back.
[Collection("engine")]
public sealed class CasinoTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;
    static int Chips => UserManager.I.GetItemAmount(CommonItem.CASINO_SHIP_ITEM_ID);

    [Fact]
    public void Chips_are_bought_at_the_table_and_counted_as_the_server_counts_them()
    {
        player.GoToTown();
        MapFacilityBehavior? hall = null;
        player.WaitFor(
            () =>
                (
                    hall = SceneObject
                        .FindAll<MapFacilityBehavior>()
                        .Find(shop => shop.FacilityParameter.Data.FacilityType == FacilityType.Casino)
                )
                    is not null,
            "the roulette's hall"
        );
        Map.PlayerManager.SetPlayerPosition(
            GoogleMapManager.GetObjectPosFromTerrain(hall!.Transform.Position),
            false,
            true
        );
        player.Tap("中にはいる");
        player.WaitFor(
            () => Map.PlayerManager.GetCondition() == MapPlayerManager.Condition.FACILITY,
            "the robot in the hall"
        );
        player.WaitFor(() => player.Sees("外に出る"), "the way out");
        MapFacilityEvent? counter = null;
        player.WaitFor(
            () =>
                (counter = SceneObject.FindAll<MapFacilityEvent>().Find(zone => zone.Object.Children.Count > 0))
                    is not null,
            "the counter"
        );
        Map.PlayerManager.SetPlayerPosition(counter!.Transform.PointToWorld(new Vector3(0, 0, 1)), false, true);
        player.Step(30);
        player.Tap("ルーレット");
        player.WaitFor<UIMapMiniGameCasino>();
        player.Step(60);

        player.Tap(Named("m_ExchangeButton"));
        player.WaitFor<UIMapFacilityShopItem>();
        player.Step(60);
        player.Tap("チップ ×10");
        player.WaitFor<UIMapFacilityShopItemConfirm>();
        player.Step(30);
        player.Tap("買う");
        player.WaitFor(() => Chips == 10, "ten chips");
        player.WaitFor(() => SceneObject.FindAny<UIMapFacilityShopItemConfirm>() is null, "the counter");
        player.GoBack(() => SceneObject.FindAny<UIMapFacilityShopCasinoInGame>() is null, "the table again");
        player.Step(60);

        for (var spin = 0; spin < 3 && Chips > 1; spin++)
        {
            Bet(MapMiniGameCasinoBetType.RedBlackBet);
            Bet(MapMiniGameCasinoBetType.OddEvenBet);
            player.Step(10);
            var before = Chips;
            player.Tap("まわす");
            player.WaitFor(() => Chips != before, "the server's draw");
            player.WaitFor(() => player.Sees(Chips > before ? "+4" : "はずれ"), "word of what he has won");
            player.WaitFor(() => Named("m_CloseButton").Object.Active, "the next bets");
            player.Step(20);
            Assert.Contains(Chips - before, (int[])[-2, 0, 2]);
            Assert.True(player.Sees(Chips.ToString()));
        }
        player.Press(Key.Escape);
        player.WaitFor(() => SceneObject.FindAny<UIMapMiniGameCasino>() is null, "the hall again");
        player.AssertNoErrors();
    }

    static Button Named(string name) =>
        SceneObject
            .FindAny<UIMapMiniGameCasino>()!
            .Object.GetAllInChildren<Button>(true)
            .First(button => button.Object.Name.Contains(name));

    /// One chip on its first side.
    void Bet(MapMiniGameCasinoBetType type) =>
        player.Drag(
            SceneObject
                .FindAll<UIMapMiniGameCasinoBetArea>()
                .First(area => area.Spot.BetType == type && area.Spot.BetIndex == 0)
                .Object.Get<Box>()!,
            default,
            () => player.Step(3)
        );
}
