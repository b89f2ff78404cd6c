using Brevant;

namespace Tests.Game.Maps;

/// New strength on the way.
public sealed class ChargeTests : PlayedTests
{
    static float Strength => Map.PlayerManager.PlayerStamina.Amount;

    /// Counts the steps of ten that the battery's gauge shows.
    static int SeenSteps =>
        SceneObject
            .FindAny<UIMapStamina>()!
            .Object.GetAllInChildren<Image>()
            .Count(step => step.Object.Name.StartsWith("Stamina"));

    [Fact]
    public void A_tired_robot_is_charged_out_of_the_bag_and_filled_for_gold()
    {
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        var stamina = UserManager.I.UserDataSet!.Stamina!;
        stamina.Amount = stamina.Limit / 10;
        player.Servers.Game.Store.Save(UserManager.I.UserData.Id, stamina);
        Map.Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
        player.Tap("チャージ");
        player.WaitFor<UIMapQuickChargeItem>();
        player.Step(60);
        album.Shoot(player, "panel");
        Assert.Equal(2, SeenSteps);

        var snack = SceneObject
            .FindAll<UIMapQuickChargeItem>()
            .First(item => UserManager.I.GetConsumableItemAmount(item.ConsumableItemId) > 0);
        var (held, tired) = (UserManager.I.GetConsumableItemAmount(snack.ConsumableItemId), Strength);
        player.Tap(snack.Object.GetInChildren<Button>()!);
        player.WaitFor(() => Strength > tired, "more strength");
        Assert.Equal(held - 1, UserManager.I.GetConsumableItemAmount(snack.ConsumableItemId));

        if (SceneObject.FindAny<UIMapQuickCharge>() is not null)
        {
            var gold = UserManager.I.GetCurrentTotalGoldCount();
            player.Tap("ゴールドでいっぱいに");
            player.WaitFor<UIMapQuickChargeJemDialog>();
            player.Step(60);
            album.Shoot(player, "gold");
            var said = SceneObject
                .FindAny<UIMapQuickChargeJemDialog>()!
                .Object.GetAllInChildren<Text>()
                .ConvertAll(text => text.Value);
            player.Leave(SceneObject.FindAny<UIMapQuickChargeJemDialog>);
            player.Tap("ゴールドでいっぱいに");
            player.Tap("いっぱいにする");
            player.WaitFor(() => SceneObject.FindAny<UIMapQuickCharge>() is null, "the walk");
            Assert.Contains($"{gold - UserManager.I.GetCurrentTotalGoldCount()}", said);
        }
        player.Step(60);
        Assert.Equal(stamina.Limit, Strength, 1f);
        Assert.Equal(10, SeenSteps);
        Assert.True(Map.PlayerManager.IsCurrentDefault);
        player.AssertNoErrors();
    }
}
