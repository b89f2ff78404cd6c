/*
 * Sets off shaking when something enters the zone: a player's controller handles it itself, a
 * camera gets a ShakeCamera, and anything else is left alone.
 */
namespace Brevant.Live.Service.FieldBattle.DramaticEffect;

/// <summary>A zone in which the ground trembles: it shakes cameras, and the pad of the player who walks into it.</summary>
public sealed class Shaker : Component, ITriggerEnter
{
    const float Roll = 0.25f;

    public float CameraShakeBias = 0.25f,
        CameraTimeBias = 0.25f,
        CameraSinBias = 1,
        UiShakeBias = 25,
        UiTimeBias = 2,
        UiSinBias = 1;

    public void OnTriggerEnter(Collider other)
    {
        if (other.Owner.Get<FieldBattlePlayerController>() is { } player)
        {
            player.Shake(other);
            return;
        }
        if (other.Owner is var touched && touched.Get<Camera>() is null && touched.Get<VirtualCamera>() is null)
            return;
        // A camera that is still shaking keeps its component and gets fresh widths.
        var shaking = touched.GetOrAdd<ShakeCamera>();
        // Height is dropped: a local (3, 5, 4) gives (0.6, 0, 0.8), hence 0.2 degrees on X and
        // 0.0375 on Z.
        var way = (Transform.PointToLocal(other.Transform.Position) * new Vector3(1, 0, 1)).Unit();
        shaking.Rot.X = MathF.Abs(way.Z * CameraShakeBias);
        shaking.Rot.Z = MathF.Abs(way.X * CameraShakeBias * Roll);
        shaking.TimeBias = CameraTimeBias;
        shaking.SinBias = CameraSinBias;
    }
}
