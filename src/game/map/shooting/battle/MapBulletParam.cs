using Quorix.SimpleEvent;

/// How the robot's marbles of light fly.
public class MapBulletParam
{
    /// Share of a bounce's speed that comes back from the ground.
    public float ReflectPower = 0.3f;

    // World units a second.
    public float BulletSpeed = 30;
    public float BodyHitSpeed = 50;

    /// Of the player's level.
    public float BulletSpeedCoef = 1;

    /// Downwards, in world units a second, each second.
    public float FakeGravity = 75;

    /// So far ahead it hits what the marker covers.
    public float AimDistance = 13;

    /// In the device's own camera picture there is no ground.
    public bool IsAR;

    /// Where the barrel ends.
    public Transform Muzzle;
    public IDispatcher ShootingDispatcher;
}
