using Quorix.SimpleEvent;

/// How the robot's marbles of light fly.
public class MapBulletParam
{
    /// Share of a bounce's speed that comes back from the ground.
    public float ReflectPower = 0.3f;

    // World units a second.
    public float BulletSpeed = 30;
    public float BodyHitSpeed = 50;

    /// The factor that the player's level brings.
    public float BulletSpeedCoef = 1;

    /// How much faster a marble falls each second, in world units a second.
    public float FakeGravity = 75;

    /// World units ahead at which a marble hits what the marker covers.
    public float AimDistance = 13;

    /// The battle is seen in the device's own camera picture, which has no ground.
    public bool IsAR;

    /// Where the barrel ends.
    public Transform Muzzle;
    public IDispatcher ShootingDispatcher;
}
