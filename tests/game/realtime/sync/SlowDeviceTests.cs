/*
 * Feeds a replica one place record before each engine step and checks that the object still
 * follows, instead of starting its movement anew with every record and never getting on.
 */
using Brevant.Realtime;
using Quorix.Pelloma.Media;
using Quorix.Sync;
using Tests.Engine;

namespace Tests.Game.Realtime.Sync;

[Collection("engine")]
public sealed class SlowDeviceTests
{
    /// <summary>On a slow device a frame takes longer than the time between two records.</summary>
    [Fact]
    public void What_others_move_moves_although_each_frame_brings_a_record()
    {
        using var engine = new BareEngine();
        var ball = new SceneObject("ball");
        ball.Add<Identity>().SetAuthority(Authority.Replica);
        ball.Add<SyncTrackBehaviour>();
        var place = ball.Add<SyncTransformHandler>();
        place.Initialize();
        for (var x = 1; x <= 10; x++)
        {
            place.Receive(
                new SyncPlace(new Vector3(x, 0, 0), Quaternion.Identity, Vector3.One).Write(new SyncTransformData())
            );
            engine.Step(1, 0.2f);
        }
        // The last two records say 9 and 10, so the object may lag behind by one record at most.
        Assert.InRange(ball.Transform.Position.X, 9, 10);
    }
}
