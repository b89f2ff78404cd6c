namespace Tests.Game.Maps;

static class FullBag
{
    /// What is chosen in the list stays behind, and the player is sure of it.
    public static void LeaveChosen(this Player player)
    {
        player.Tap("置いていく");
        player.WaitFor<UIMapItemOverflowTrashConfirm>();
        player.Step(30);
        player.Tap(
            SceneObject
                .FindAny<UIMapItemOverflowTrashConfirm>()!
                .Object.GetAllInChildren<Button>()
                .First(button => button.Object.Name == "m_TrashButton")
        );
    }
}
