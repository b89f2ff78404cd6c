/*
 * Plays the roulette table and the racing machine as a visitor would, by taps, drags and touches
 * on the screen. Both tests enter the town, go into a hall and open a game, then compare what the
 * screen shows with the amounts the user holds. The roulette test buys chips, takes back a bet and
 * follows up to three spins; the racing test pays, steers, crashes and reads the ranking. Small
 * helpers find texts and buttons by their object names, so those names must be kept in step with
 * the scenes.
 */
using System.Text.RegularExpressions;
using Brevant;
using Brevant.Net;
using Desktop;

namespace Tests.Game.Maps;

/// <summary>The games in the town's halls, from their doors to what they bring.</summary>
public sealed class CasinoTests : PlayedTests
{
    /// <summary>
    /// Asks for the user's current amount at each use, so a wait on it notices when the number
    /// changes.
    /// </summary>
    static int Chips => UserManager.I.GetItemAmount(CommonItem.CASINO_SHIP_ITEM_ID);

    [Fact]
    public void Chips_are_bought_at_the_table_and_counted_as_the_server_counts_them()
    {
        player.GoToTown();
        Counter.GoInto(player, FacilityType.Casino);
        player.Tap("ルーレット");
        player.WaitFor<UIMapMiniGameCasino>();
        player.Step(60);

        player.Tap(Named("m_ExchangeButton"));
        player.WaitFor<UIMapFacilityShopItem>();
        player.Step(60);
        player.AssertReads<UIMapFacilityShopCasinoInGame>("チップ ×10", "0/1000", "100", "チップ ×50", "480");
        player.Tap("チップ ×10");
        player.WaitFor<UIMapFacilityShopItemConfirm>();
        player.Step(30);
        player.Tap("買う");
        player.WaitFor(() => Chips == 10, "ten chips");
        player.WaitFor(() => SceneObject.FindAny<UIMapFacilityShopItemConfirm>() is null, "the counter");
        player.GoBack(() => SceneObject.FindAny<UIMapFacilityShopCasinoInGame>() is null, "the table again");
        player.Step(60);

        // One of the ten chips moves to the table, leaving 1 and 9. Taking the bet back must
        // restore 0 and 10 and remove the chip from the field.
        Bet(MapMiniGameCasinoBetType.RedBlackBet);
        Assert.Equal(("1", "9"), (Shown("m_BetTotalText"), Shown("m_ChipAmountText")));
        player.Tap("やりなおす");
        Assert.Equal(("0", "10"), (Shown("m_BetTotalText"), Shown("m_ChipAmountText")));
        Assert.Empty(SceneObject.FindAll<UIMapMiniGameCasinoBetChip>());

        // Each spin stakes two chips, hence the need for more than one. Even three losses leave 4
        // of the 10.
        for (var spin = 0; spin < 3 && Chips > 1; spin++)
        {
            Bet(MapMiniGameCasinoBetType.RedBlackBet);
            Bet(MapMiniGameCasinoBetType.OddEvenBet);
            player.Step(10);
            // Read after the bets and before the spin: placing chips changes only the amount shown
            // at the table, while this count moves with the draw.
            var before = Chips;
            Assert.Equal("2", Shown("m_BetTotalText"));
            if (spin == 0)
                player.AssertScreen<UIMapMiniGameCasino>("town-roulette");
            player.Tap("まわす");
            player.WaitFor(() => Chips != before, "the server's draw");
            // Red and odd win together, so two chips at ×2 bring back 4, a gain of 2 over the
            // stake. Ten chips thus become 12, or 8 when both bets lose.
            player.WaitFor(() => player.Sees(Chips > before ? "+4" : "はずれ"), "word of what he has won");
            // The button's return marks the end of the round; the history and the ball are read
            // after that.
            player.WaitFor(() => Named("m_CloseButton").Object.Active, "the next bets");
            player.Step(20);
            Assert.Contains(Chips - before, (int[])[-2, 0, 2]);
            Assert.True(player.Sees(Chips.ToString()));
            // Odd numbers are the red ones.
            var drawn = SceneObject.FindByName("m_HistoryRoot")!.Children[^1].Get<UIMapMiniGameCasinoSlot>()!.Number;
            // The last entry in the history is the newest draw. An odd number must have won and an
            // even one lost.
            Assert.Equal(drawn % 2 == 1, Chips > before);
            Assert.Equal(drawn, NumberUnderBall());
        }
        player.Press(Key.Escape);
        player.WaitFor(() => SceneObject.FindAny<UIMapMiniGameCasino>() is null, "the hall again");
        player.AssertHeard(
            SoundId.SE.MapFacilityEnterStore,
            SoundId.SE.MapMiniGameCasinoSelectChip,
            SoundId.SE.MapMiniGameCasinoPut,
            SoundId.SE.MapMiniGameCasinoReset,
            SoundId.SE.MapMiniGameCasinoBell
        );
        player.AssertNoErrors();
    }

    /// <summary>
    /// Follows one race from the coin to the ranking. Most waits are for words on the machine, as
    /// its stages come one after another.
    /// </summary>
    [Fact]
    public void A_coin_buys_a_race_and_the_machine_tells_how_far_it_went()
    {
        player.GoToTown();
        Counter.GoInto(player, FacilityType.GameCenter);
        var coins = UserManager.I.GetCoinAmount();
        player.Tap("あそぶ");
        player.WaitFor<UIMapMiniGameRace>();
        player.WaitFor(() => player.Sees("はこにわ"), "the machine's title");
        player.Tap("コインをいれる");
        player.WaitFor(() => player.Sees("ランキング"), "its menu");
        player.Tap("START");
        player.WaitFor(() => player.Sees("GO!"), "the green light");
        // The price isn't fixed here: it's enough that coins were spent and that the screen shows
        // the new amount.
        Assert.True(UserManager.I.GetCoinAmount() < coins);
        Assert.Contains($"{UserManager.I.GetCoinAmount()}", ScreenText.Read());
        var car = SceneObject.FindByName("m_Car")!.Transform;
        player.Touch(Reach.PlaceOf(SceneObject.FindByName("m_RightButtonHandler")!.Get<Box>()!));
        player.Step(30);
        var right = car.LocalPosition.X;
        Assert.True(right > 0, $"it drove to {right}");
        // Compared with the place reached on the right, not with the middle, so the car only has
        // to turn back and needn't cross zero.
        player.Touch(Reach.PlaceOf(SceneObject.FindByName("m_LeftButtonHandler")!.Get<Box>()!));
        player.Step(30);
        Assert.True(car.LocalPosition.X < right, "it doesn't come back");
        // Nobody steers from here on, and the car is left to run into something.
        player.WaitFor(() => player.Sees("GAME OVER"), "the crash");
        // Waits until both texts show the same score before going on.
        player.WaitFor(() => Shown("m_Small") == Shown("m_Score"), "its score");
        player.WaitFor(() => player.Sees("もういちど？"), "the question");
        // Taps again on each try until the ranking has text, since a single tap might come before
        // the button is ready.
        player.WaitFor(
            () =>
            {
                player.TryTap("START");
                return Shown("m_Ranking") != "";
            },
            "the best"
        );
        // Takes the number right before the last word of each row. In "1 500 ABC" the 1 is passed
        // over, because more than one word follows it, and 500 is captured.
        var best = Regex.Matches(Shown("m_Ranking"), @"(\d+) \S+$", RegexOptions.Multiline);
        var scores = best.Select(row => int.Parse(row.Groups[1].Value)).ToArray();
        Assert.Equal(scores.OrderDescending(), scores);
        // Guards the order check above, which would also pass on an empty list.
        Assert.InRange(scores.Length, 9, 10);
        player.GoBack(() => SceneObject.FindAny<UIMapMiniGameRace>() is null, "the hall again");
        player.AssertHeard(
            SoundId.SE.MapMiniGameRaceTitle,
            SoundId.SE.MapMiniGameRaceInsertCoin,
            SoundId.SE.MapMiniGameRaceCountDown,
            SoundId.SE.MapMiniGameRaceStart,
            SoundId.SE.MapMiniGameRaceDrive,
            SoundId.SE.MapMiniGameRaceCarShift,
            SoundId.SE.MapMiniGameRaceExplosion,
            SoundId.SE.MapMiniGameRaceScore
        );
        player.AssertNoErrors();
    }

    static string Shown(string part) => SceneObject.FindByName(part)!.Get<Text>()!.Value;

    /// <summary>
    /// Finds the number on the wheel whose label lies nearest to the ball, so the picture can be
    /// compared with the draw in the history.
    /// </summary>
    static int NumberUnderBall()
    {
        var wheel = SceneObject.FindByName("RotatePanel")!;
        var ball = wheel.Find("BallAnimRoot/Way/Ball")!.Transform.Position;
        return int.Parse(
            wheel.GetAllInChildren<Text>().MinBy(number => Vector3.Distance(number.Transform.Position, ball))!.Value
        );
    }

    /// <summary>
    /// Works only while the table is open. Buttons that are switched off are searched too, so a
    /// caller can wait for one to become active; a part of the name is enough and the first match
    /// counts.
    /// </summary>
    static Button Named(string name) =>
        SceneObject
            .FindAny<UIMapMiniGameCasino>()!
            .Object.GetAllInChildren<Button>(true)
            .First(button => button.Object.Name.Contains(name));

    /// <summary>Puts one chip on the first field of this kind, which doubles it.</summary>
    void Bet(MapMiniGameCasinoBetType type) =>
        player.Drag(
            SceneObject
                .FindAll<UIMapMiniGameCasinoBetArea>()
                .First(area => area.Spot.BetType == type && area.Spot.BetIndex == 0)
                .Object.Get<Box>()!,
            default,
            () =>
            {
                // Runs while the chip is still held over the field, which is when the odds are
                // expected to show.
                player.Step(3);
                Assert.Equal("×2", Shown("m_OddsRateLabel"));
            }
        );
}
