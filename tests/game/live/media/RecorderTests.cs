using System.Diagnostics;
using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Tests.Game.Live.Media;

[Collection("engine")]
public class RecorderTests
{
    /// <summary>A figure is recorded, and another one must move in the same way from the recording.</summary>
    [Fact]
    public void A_recorded_figure_moves_as_the_first_one_did()
    {
        using var hall = new Hall();
        var figure = new SceneObject("figure");
        var hips = new SceneObject("bone_pelvis", figure).Transform;
        var arm = new SceneObject("bone_arm_l", hips.Object).Transform;
        LiveRecorder.Boot<NoConnection>(null);
        var recorder = (LiveRecorder)ServiceLocator<ILiveRecorder>.Instance!;
        var file = new List<byte[]>();
        recorder.OnRecordStreamingData += data => file.Add(Serializer.Serialize(data));
        recorder.AddRecorder<PoseTrackRecorder>(11).Setup(figure.Add<Animator>(), null);
        recorder.SyncTrack(new AvatarTrackInfo { TrackID = 11, CharaID = "1" });
        recorder.Begin();

        var poses = new List<(long Tick, float X, Quaternion Arm)>();
        var clock = Stopwatch.StartNew();
        for (var i = 0; i < 60; i++)
        {
            var time = (float)clock.Elapsed.TotalSeconds;
            hips.Position = new Vector3(MathF.Sin(time), 1, 0);
            arm.LocalRotation = Rotations.Around(Vector3.UnitZ, time * 50);
            hall.Step();
            poses.Add((recorder.Tick, hips.Position.X, arm.LocalRotation));
            Thread.Sleep(15);
        }
        recorder.Dispose();

        var started = hall.Comm.DoInitialize(new Told(), null, 1, hall.Events, null);
        Assert.True(started.Succeeded);
        foreach (var data in file)
            hall.Comm.OnMessage(Serializer.Deserialize(data));
        var seen = hall.Dancer(1)!;
        var timeline = hall.Comm.Timeline;
        foreach (var (tick, x, turn) in poses.Skip(10).SkipLast(10))
        {
            timeline.PreForceSync(tick);
            timeline.UpdateTrack();
            Assert.Equal(x, seen.Hips.Position.X, .04f);
            Assert.True(Rotations.Between(turn, seen.Arm.LocalRotation) < 2);
        }
    }
}
