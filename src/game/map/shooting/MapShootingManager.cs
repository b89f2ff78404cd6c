/// Battles.
public class MapShootingManager : Component
{
    /// <summary>
    /// StartOpeningShooting makes MapShootingCamera ask for a lock-on, just as the screen's
    /// AngleReset does.
    /// </summary>
    public enum Event
    {
        ShootingResult = 0,
        Cancel = 1,
        BossExpire = 2,
        AfterBossBattle = 3,
        StartOpeningShooting = 4,
        OnEscapeBoss = 5,
    }

    public void Init(MapManager map) { }

    public void OnUpdate() { }
}
