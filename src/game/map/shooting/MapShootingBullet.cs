/// <summary>
/// Numbers the events of a marble's flight, hits and bonus included.
/// </summary>
public class MapShootingBullet
{
    public enum Event
    {
        HitGround = 0,
        StartPhysics = 1,
        HitObject = 2,
        BoundGround = 3,
        AddBonus = 4,
    }
}
