/// <summary>
/// Declares three events: two kinds of hit and a spawn's end.
/// </summary>
public class MapEnemyMoveTarget
{
    public enum Event
    {
        HitNormalEye = 0,
        HitWeak = 1,
        EndSpawnContinuous = 2,
    }
}
