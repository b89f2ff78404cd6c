/*
 * Plays one visit to the town in which the robot's battery is filled twice, first for gold and
 * then with an item from the bag. Tire prepares both halves: it lowers the strength and opens the
 * charger, and the test goes on from that window. Each half compares what was paid with what the
 * battery gained, reading gold and items from UserManager and strength from the map's own player.
 * The gold half has to end at a full battery, so Tire must run again before the item can have an
 * effect.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>New strength on the way.</summary>
public sealed class ChargeTests() : PlayedTests(part: 8)
{
    static float Strength => Map.PlayerManager.PlayerStamina.Amount;

    /// <summary>Counts the steps of ten that the battery's gauge shows.</summary>
    static int SeenSteps =>
        SceneObject
            .FindAny<UIMapStamina>()!
            .Object.GetAllInChildren<Image>()
            .Count(step => step.Object.Name.StartsWith("Stamina"));

    [Fact]
    public void A_tired_robot_is_charged_out_of_the_bag_and_filled_for_gold()
    {
        const int gummy = 4000003;
        player.Give(CommonItem.Of(CommonItemType.ConsumableItem, gummy, 1));
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        Tire();
        album.Shoot(player, "panel");
        player.AssertScreen<UIMapQuickCharge>("town-charge");
        Assert.Equal(2, SeenSteps);
        // He lacks one gold.
        var price = MapUIQuickChargeController.GetQuickChargeRequiredGold();
        // One short of the price, so the dialog still opens but the purchase is refused. The
        // single gold given later makes the sum exact, which is why nothing may be left after
        // paying.
        player.SetGold(price - 1);
        player.Tap("ゴールドでいっぱいに");
        player.AssertScreen<UIMapQuickChargeJemDialog>("town-charge-dear");
        player.Tap("いっぱいにする");
        player.WaitFor(() => player.Sees("ゴールドが足りません"), "what is missing");
        player.Tap("OK");
        player.Tap("やめる");
        // The one that he lacked comes without the game's doing.
        player.Call().Give(CommonItem.Gold(1));
        player.Tap("ゴールドでいっぱいに");
        player.AssertScreen<UIMapQuickChargeJemDialog>("town-charge-gold");
        album.Shoot(player, "gold");
        player.Tap("いっぱいにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapQuickCharge>() is null, "the walk");
        Assert.Equal(0, UserManager.I.GetCurrentTotalGoldCount());
        player.Step(60);
        Assert.Equal(UserManager.I.UserDataSet!.Stamina!.Limit, Strength, 1f);
        Assert.Equal(10, SeenSteps);

        Tire();
        var snack = SceneObject
            .FindAll<UIMapQuickChargeItem>()
            .First(item => UserManager.I.GetConsumableItemAmount(item.ConsumableItemId) > 0);
        // Both are read before the tap, as the checks below compare against them.
        var (held, tired) = (UserManager.I.GetConsumableItemAmount(snack.ConsumableItemId), Strength);
        player.Tap(snack.Object.GetInChildren<Button>()!);
        player.WaitFor(() => Strength > tired, "more strength");
        Assert.Equal(held - 1, UserManager.I.GetConsumableItemAmount(snack.ConsumableItemId));
        player.GoBack(() => SceneObject.FindAny<UIMapQuickCharge>() is null, "the walk");
        player.Step(60);
        Assert.True(Map.PlayerManager.IsCurrentDefault);
        player.AssertNoErrors();
    }

    /// <summary>Empties the battery to a tenth, and opens the charger.</summary>
    void Tire()
    {
        var stamina = UserManager.I.UserDataSet!.Stamina!;
        stamina.Amount = stamina.Limit / 10;
        // The battery fills by itself, but it mustn't while he looks at prices.
        stamina.RecoveryStartedAt = TimeManager.I.CurrentTime;
        // The same stamina goes to the server's store and to the map, so neither brings back the
        // old amount.
        player.Servers.Game.Store.Save(UserManager.I.UserData.Id, stamina);
        Map.Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
        player.Tap("チャージ");
        player.WaitFor<UIMapQuickChargeItem>();
        player.Step(60);
    }
}
