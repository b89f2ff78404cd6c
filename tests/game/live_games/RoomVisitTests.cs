/*
 * Plays recordings with visits in them and checks what stands in the scene and what is on the
 * screen. One test searches a box for stage meshes before, during and after a visit, until four
 * different stages have had their turn. The other jumps ahead with the seek button and expects the
 * room of the new round. Both begin with Recording.Watch, since the visit service is looked up in
 * the running live.
 */
using Brevant;
using Brevant.Live.Service;

namespace Tests.Game.LiveGames;

/// <summary>The performers look at neighbours' rooms, which stand on their stage.</summary>
[Collection("engine")]
public sealed class RoomVisitTests
{
    /// <summary>A thing between these heights, in metres above the floor, would stand in the room.</summary>
    const float Least = .15f,
        Most = 2;

    readonly Album album = new();

    static VisitServiceInfo? Visit => SceneObject.FindAny<VisitService>()?.Info;

    /// <summary>The visits begin on all four stages, one after another. Only the stage's light may fall into the room.</summary>
    [Fact]
    public void Nothing_of_the_stage_stands_in_a_room()
    {
        using var player = new Player(part: 18) { WaitingFrame = 1f / 20 };
        Recording.Watch(player, "move*3 visit*1 move*1 visit*1 move*2 visit*1 move*4 visit*1");
        HashSet<string> stages = [];
        while (stages.Count < 4)
        {
            player.WaitFor(() => player.Sees("こんこん"), "the knock");
            // Standing and Reaches capture these two variables, so assigning them moves the
            // searched area. At first it is 3 by 3 metres around the origin. Something must be
            // found there, or the empty result in the room would prove nothing.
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
                // One vertex strictly inside the box is enough. With center 0 and half 1.5, (1,
                // .5, -1) counts and (1, .15, -1) doesn't. The Y of center and half is the world's
                // Z. Without a mesh the list stays empty.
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

    [Fact]
    public void A_jump_leads_into_the_room_that_they_look_at_then()
    {
        using var player = new Player(part: 18);
        Recording.Watch(player, "visit*2");
        player.WaitFor(() => Visit is { Status: VisitStatus.Visit } && player.Sees(Name()), "the first room");
        // This condition also acts: each check touches the middle of the screen and steps on
        // before it looks for the bar.
        player.WaitFor(
            () =>
            {
                player.Touch(new Vector2(.5f, .5f));
                player.Step(30);
                return SceneObject.FindByName("m_OpenPart") is { Active: true };
            },
            "the bar"
        );
        player.TapNamed("m_NextSeek");
        player.WaitFor(() => Visit is { Round: 1 }, "the jump");
        player.Step(60);
        Assert.Equal(VisitStatus.Visit, Visit!.Status);
        // Name reads the round anew, so after the jump it is the name from RoundSettings[1].
        Assert.True(player.Sees(Name()), "the first room stands there still");

        static string Name() =>
            SceneObject.FindAny<VisitService>()!.RoundSettings[Visit!.Round].MyRoomVisitDataSet.MyRoomName;
    }
}
