using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// What lies and stands along the way.
[Collection("engine")]
public sealed class FindsTests : IDisposable
{
    static readonly string? s_Album = System.Environment.GetEnvironmentVariable("ALBUM");
    readonly Player player = new(mode: s_Album == null ? EngineMode.Bare : EngineMode.OffScreen);

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    void Shoot(string name)
    {
        if (s_Album == null)
            return;
        player.Step(2);
        File.WriteAllBytes($"{s_Album}/{name}.png", Screen.Capture().ToPng());
    }

    [Fact]
    public void A_treasure_box_opens_before_the_robot_and_is_gone_for_good()
    {
        player.GoToTown();
        player.WaitFor(() => Map.EntityManager.TreasureBoxListener.AllTreasures.Count > 0, "a treasure box");
        player.Step(30);
        Shoot("1-town");
        var box = Map.EntityManager.TreasureBoxListener.AllTreasures.Values.First();
        Map.PlayerManager.SetPlayerPosition(box.Transform.Position + new Vector3(2, 0, 1), false, true);
        player.Step(60);
        Shoot("2-box");
        player.Tap("あける");
        player.WaitFor(() => SceneObject.FindAny<UIMapTreasureBox>() != null, "what is in it");
        player.Step(60);
        Shoot("3-open");
        player.Tap("うけとる");
        player.WaitFor(() => !Map.EntityManager.TreasureBoxListener.AllTreasures.ContainsKey(box.ID), "its end");
        player.Step(60);
        Shoot("4-after");
        player.AssertNoErrors();
    }
}
