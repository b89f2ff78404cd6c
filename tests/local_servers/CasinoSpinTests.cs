/*
 * Plays roulette through a real client and keeps its own count of the chips beside the server's.
 * Each test gets a fresh folder, server and registered player, so a player starts without chips
 * until he buys some.
 */
using Brevant.Net;
using LocalServers;

namespace Tests.LocalServers;

/// <summary>The roulette's chips, as the server counts them.</summary>
public sealed class CasinoSpinTests : IDisposable
{
    const int Hall = 11;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly ServerHost host;
    readonly ServerClient game;

    public CasinoSpinTests()
    {
        host = TestServers.Start(folder);
        game = new ServerClient(host.Url);
        game.Register();
    }

    /// <summary>
    /// The server keeps its data in the folder, so it stops before the folder is deleted.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        host.Dispose();
        Directory.Delete(folder, true);
    }

    CasinoRouletteStartResponse? Spin(params CasinoRouletteBet[] bets) =>
        game.Send(new CasinoRouletteStartApi { Param = { Bets = bets } });

    static CasinoRouletteBet Bet(CasinoRouletteBetType type, int amount, params int[] numbers) =>
        new()
        {
            BetType = type,
            BetAmount = amount,
            BetNumbers = numbers,
        };

    [Fact]
    public void After_each_spin_the_player_has_what_the_table_showed()
    {
        var chips = game.Send(new FacilityListShopItemsApi { Param = { FacilityId = Hall } })!
            .MapShopItems.First(item => item.ItemId == CommonItem.CASINO_SHIP_ITEM_ID);
        Assert.NotNull(game.Send(new FacilityBuyShopItemApi { Param = { MapShopItemId = chips.Id, Amount = 1 } }));
        // One purchase brings a whole pack, so the count starts at the pack's size.
        var held = (int)chips.Amount;
        int spins = 0,
            won = 0;
        for (; spins < 100 && held >= 2; spins++)
        {
            var answer = Spin(Bet(CasinoRouletteBetType.Red, 1), Bet(CasinoRouletteBetType.Odd, 1))!;
            // Both stakes go first, because a payout includes the stake: at rate 2 a bet of 1
            // brings back 2.
            held -= 2;
            foreach (var result in answer.BetResults)
            {
                held += (int)(result.PayoutRate * result.Bet.BetAmount);
                won++;
            }
            Assert.Equal(
                held,
                answer.UserDataSet!.UserItems!.Last(item => item.ItemId == CommonItem.CASINO_SHIP_ITEM_ID).Amount
            );
        }
        // A spin loses at most 2 chips, so a pack of 10 lasts at least five spins.
        Assert.True(spins >= 5);
        Assert.True(won > 0 || spins < 20);
    }

    [Fact]
    public void Who_has_no_chips_or_bets_beside_the_table_is_refused()
    {
        Assert.Null(Spin(Bet(CasinoRouletteBetType.Red, 1)));
        Assert.Null(Spin(Bet(CasinoRouletteBetType.Inside, 1, 1, 18)));
        // Taking away a negative stake would add chips.
        Assert.Null(Spin(Bet(CasinoRouletteBetType.Red, -5)));
    }
}
