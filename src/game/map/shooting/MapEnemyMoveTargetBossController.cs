/// <summary>
/// Numbers a boss's five events around damage, charging and its beam.
/// </summary>
public class MapEnemyMoveTargetBossController
{
    public enum Event
    {
        HitDamage = 0,
        EndHitDamage = 1,
        Charge = 2,
        ChargeCancel = 3,
        PreBeam = 4,
    }
}
