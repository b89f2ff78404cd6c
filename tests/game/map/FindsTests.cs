using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// What lies and stands along the way.
public sealed class FindsTests : PlayedTests
{
    [Fact]
    public void A_treasure_box_opens_before_the_robot_and_is_gone_for_good()
    {
        player.GoToTown();
        // In towns there may be none for half a day.
        MapJumpController.Execute(Map.Dispatcher, new LatLng(35.78, 139.4));
        player.WaitFor(() => Map.EntityManager.TreasureBoxListener.AllTreasures.Count > 0, "a treasure box");
        player.Step(30);
        album.Shoot(player, "town");
        var box = Map.EntityManager.TreasureBoxListener.AllTreasures.Values.First();
        Map.PlayerManager.SetPlayerPosition(box.Transform.Position + new Vector3(2, 0, 1), false, true);
        player.Step(60);
        album.Shoot(player, "box");
        player.Tap("あける");
        player.WaitFor(() => SceneObject.FindAny<UIMapTreasureBox>() != null, "what is in it");
        player.Step(60);
        album.Shoot(player, "open");
        player.Tap("うけとる");
        player.WaitFor(() => !Map.EntityManager.TreasureBoxListener.AllTreasures.ContainsKey(box.ID), "its end");
        player.Step(60);
        album.Shoot(player, "after");
        player.AssertNoErrors();
    }

    [Fact]
    public void What_finds_no_room_opens_the_bag()
    {
        player.GoToTown();
        Map.Dispatcher.Dispatch(
            MapTreasureBoxManager.ReceiveEvent.DropTreasureBox,
            new MapTreasureBoxManager.DropTreasureBoxParam
            {
                Treasure = new Treasure { UniqueId = "full", TreasureAppearanceType = TreasureAppearanceType.Normal },
                UnacquiredDropItems =
                [
                    new CommonItem
                    {
                        Type = CommonItemType.ConsumableItem,
                        Id = MasterDataManager.I.ConsumableItemList![0].ConsumableItemId,
                        Amount = 2,
                    },
                ],
            }
        );
        player.Tap("うけとる");
        player.WaitFor<UIMapItemList>();
        player.Step(60);
        album.Shoot(player, "bag");
        player.Press(Key.Escape);
        player.WaitFor(() => SceneObject.FindAny<UIMapItemList>() == null, "the walk");
        player.WaitForTown();
        player.AssertNoErrors();
    }
}
