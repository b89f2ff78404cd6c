using Brevant;

namespace Tests.Game.LiveGames;

/// <summary>The performers look at neighbours' rooms, which stand on their stage.</summary>
[Collection("engine")]
public sealed class RoomVisitTests
{
    /// <summary>A thing between these heights, in metres above the floor, would stand in the room.</summary>
    const float Least = .15f,
        Most = 2;

    readonly Album album = new();

    /// <summary>The visits begin on all four stages, one after another. Only the stage's light may fall into the room.</summary>
    [Fact]
    public void Nothing_of_the_stage_stands_in_a_room()
    {
        using var player = new Player(mode: album.Mode, part: 18) { WaitingFrame = 1f / 20 };
        Recording.Watch(player, "move*3 visit*1 move*1 visit*1 move*2 visit*1 move*4 visit*1");
        HashSet<string> stages = [];
        while (stages.Count < 4)
        {
            player.WaitFor(() => player.Sees("こんこん"), "the knock");
            var (center, half) = (Vector2.Zero, new Vector2(1.5f));
            Assert.NotEmpty(Standing());
            Assert.True(stages.Add(EngineScene.Active.Name), "the same stage again");

            player.WaitFor<MyRoomFloorManager>();
            player.Step(60);
            album.Shoot(player, EngineScene.Active.Name);
            (center, half) = (MyRoomFloorManager.I.GetFloorCenter(), MyRoomFloorManager.I.GetFloorSize() / 2);
            Assert.Empty(Standing());

            player.WaitFor(() => Standing().Length > 0, "the stage as it was");

            string[] Standing() =>
                [
                    .. SceneObject
                        .FindAll<MeshRenderer>()
                        .Where(thing => thing.Object.Layer == Layers.Find("LiveStage"))
                        .Where(thing => thing.Object.GetInParents<LiveStageLight>(true) is null && Reaches(thing))
                        .Select(thing => thing.Object.Path),
                ];

            bool Reaches(MeshRenderer thing)
            {
                List<Vector3> points = [];
                thing.Mesh?.ReadPositions(points);
                return points
                    .Select(thing.Transform.PointToWorld)
                    .Any(point =>
                        point.Y is > Least and < Most
                        && MathF.Abs(point.X - center.X) < half.X
                        && MathF.Abs(point.Z - center.Y) < half.Y
                    );
            }
        }
        player.AssertNoErrors();
    }
}
