/*
 * Checks how the game server counts the robot's stamina over time, sending requests as one test
 * user and moving the host's clock by hand. A test sets a starting state with RunOut or TireTo,
 * lets minutes go by with Pass, and reads the result through Seen, which sends a MapInitApi. No
 * real time is waited for, so the order of these steps decides the expected numbers.
 */
using System.Net;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

/// <summary>The robot's battery, as the servers count it.</summary>
public sealed class StaminaTests : OneUserTests
{
    const int Snack = 4000003;

    /// <summary>The battery as the game gets it when the robot comes to the town.</summary>
    Stamina Seen() => game.Send(new MapInitApi())!.UserDataSet!.Stamina!;

    void Pass(double minutes) => host.Game.Clock.Now += TimeSpan.FromMinutes(minutes);

    void RunOut() => game.Send(new MapRunOutOfStaminaApi { Param = { UserMovements = [] } });

    /// <summary>
    /// Changes Amount alone and saves the record as it was found, so a rest's DowntimeEndAt stays
    /// in it.
    /// </summary>
    void TireTo(int amount)
    {
        var stamina = Call().Find<Stamina>()!;
        stamina.Amount = amount;
        Call().Save(stamina);
    }

    [Fact]
    public void A_rest_that_was_waited_out_fills_the_battery_once()
    {
        RunOut();
        Pass(5);
        Assert.Equal(5, Seen().Amount);
        Pass(5.1);
        Assert.Equal(100, Seen().Amount);

        // No time passes here, so another amount than 20 would mean that the finished rest had
        // filled the battery again.
        TireTo(20);
        Assert.Equal(20, Seen().Amount);
    }

    [Fact]
    public void A_snack_is_added_to_the_rest_so_far_whose_end_fills_nothing_later()
    {
        RunOut();
        Pass(2);
        Call().Give(CommonItem.Of(CommonItemType.ConsumableItem, Snack));
        var snack = Call().All<UserConsumableItem>().First(item => item.ConsumableItemId == Snack);
        game.Send(
            new ItemUseConsumableApi
            {
                Param = { UserConsumableItemId = snack.UserConsumableItemId, UserMovements = [] },
            }
        );
        Assert.True(Seen().DowntimeEndAt <= host.Game.Clock.Now, "the robot would go to bed again");
        Assert.Equal(70, Seen().Amount);
        // At a point a minute, ten whole minutes lead from 70 to 80. The end of the old rest falls
        // within them and would have given 100.
        Pass(10.1);
        Assert.Equal(80, Seen().Amount);
    }

    [Fact]
    public void Nothing_fills_the_battery_during_the_lesson_and_from_its_end_on_time_does()
    {
        TireTo(29);
        game.Send(new MapStopAutoRecoveryApi());
        Pass(10);
        Assert.Equal(29, Walk.Recover(Call()).Amount);

        // Counting starts at this flag: five minutes give 29 + 5 = 34, and the ten before it are
        // not made up for.
        game.Send(new TutorialDividedFlagUpApi { Param = { Flag = DividedTutorialFlag.UseTutorialRecoveryItem } });
        Pass(5);
        Assert.Equal(34, Seen().Amount);
    }

    [Theory]
    [InlineData(35.7, double.NaN)]
    [InlineData(double.PositiveInfinity, 1)]
    public void A_way_that_nobody_can_go_changes_nothing(double latitude, double metres)
    {
        TireTo(50);
        game.Send(
            new MapSaveApi
            {
                Param =
                {
                    Latitude = latitude,
                    Longitude = 139.8,
                    UserMovements = [UserMovement.GetUserMovement(FieldType.Road, metres, metres)],
                },
            }
        );
        Assert.Equal(HttpStatusCode.BadRequest, game.Status);
        Assert.Equal(50, Seen().Amount);
    }

    /// <summary>
    /// On the way 20 points leave 80 missing, for 9 gold; thirty minutes later 50 are missing, for
    /// 6.
    /// </summary>
    [Theory]
    // An empty battery, in the tent and on the way; ten gold are for all of it.
    [InlineData(true, 0, 0, 10)]
    [InlineData(true, 0, 7.5, 3)]
    [InlineData(false, 20, 0, 9)]
    [InlineData(false, 20, 30, 6)]
    public void A_full_battery_costs_what_is_missing_whatever_the_client_says(
        bool rests,
        int amount,
        double minutes,
        int price
    )
    {
        Call().Save(new UserCurrentGold { Gold = 50, FreeGold = 50 });
        if (rests)
            RunOut();
        else
            TireTo(amount);
        Pass(minutes);
        object? Charge(int gold) =>
            game.Send(new MapRecoverFullyApi { Param = { UseGoldAmount = gold, BeforeGoldAmount = 50 } });

        // The refusal is tried first, since a successful charge fills the battery. The server
        // takes its own price: 11 offered for a price of 10 leaves 40 of the 50 gold.
        Assert.Null(Charge(price - 1));
        Assert.NotEqual(100, Seen().Amount);
        // A little too much is accepted, since that was the price a moment ago.
        Assert.NotNull(Charge(price + 1));
        Assert.Equal((100, 50 - price), (Seen().Amount, Call().Find<UserCurrentGold>()!.Gold));
    }
}
