namespace Tests.Game.Maps;

/// Where one is served in a shop or a hall.
static class Counter
{
    /// For a robot that has gone in.
    public static void GoTo(Player player)
    {
        MapFacilityEvent? counter = null;
        player.WaitFor(
            () =>
                (counter = SceneObject.FindAll<MapFacilityEvent>().Find(zone => zone.Object.Children.Count > 0))
                    is not null,
            "the counter"
        );
        SceneObject
            .FindAny<MapManager>()!
            .PlayerManager.SetPlayerPosition(counter!.Transform.PointToWorld(new Vector3(0, 0, 1)), false, true);
        player.Step(30);
    }
}
