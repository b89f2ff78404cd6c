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
        player.WaitFor(
            () =>
            {
                var isSeen = ScreenText.Read(SceneObject.FindAny<UIMapItemList>()!.Object).Contains(item);
                // It lies farther down.
                if (!isSeen)
                    player.Pull(new Vector2(.5f, .35f), new Vector2(0, .2f), 10);
                return isSeen;
            },
            $"{item} in the bag"
        );
        player.Step(30);
        player.Tap(item);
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
