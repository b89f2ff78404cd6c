using Desktop;

namespace Tests.Game.Maps;

/// <summary>What the robot carries, as a finger uses it.</summary>
static class Bag
{
    /// <summary>Takes an item out of the bag in the town, by way of the menu.</summary>
    public static void TakeOutOfBag(this Player player, string item)
    {
        player.OpenBag(item);
        player.Tap("使う");
    }

    /// <summary>Opens the bag at the page of this item.</summary>
    public static void OpenBag(this Player player, string item)
    {
        player.TapNamed("m_PauseButton");
        player.WaitFor(() => player.Sees("もちもの"), "the menu");
        player.Step(30);
        player.Tap("もちもの");
        player.WaitFor<UIMapItemList>();
        player.Step(60);
        Button? found = null;
        player.WaitFor(
            () =>
            {
                var bag = SceneObject.FindAny<UIMapItemList>()!.Object;
                found = bag.GetAllInChildren<Button>()
                    .Find(button => ScreenText.Read(button.Object).Contains(item) && Reach.CanPress(button));
                // It lies farther down.
                if (found is null)
                    player.Drag(bag.GetInChildren<ScrollArea>()!.Viewport, new Vector2(0, 200), () => player.Step(20));
                return found is not null;
            },
            $"{item} in the bag"
        );
        player.Step(30);
        player.Tap(found!);
        player.WaitFor(() => player.Sees("使う"), "what it does");
        player.Step(30);
    }

    /// <summary>Leaves the items behind that were chosen in a bag that is too full, and confirms it.</summary>
    public static void LeaveChosen(this Player player)
    {
        player.Tap("置いていく");
        player.WaitFor<UIMapItemOverflowTrashConfirm>();
        player.Step(30);
        player.TapNamed("m_TrashButton");
    }
}
