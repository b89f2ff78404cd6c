using Quorix.SimpleEvent;

/// <summary>How the robot's marbles of light fly.</summary>
public class MapBulletParam
{
    /// <summary>Share of a bounce's speed that comes back from the ground.</summary>
    public float ReflectPower = 0.3f;

    // World units a second.
    public float BulletSpeed = 30;
    public float BodyHitSpeed = 50;

    /// <summary>The factor that the player's level brings.</summary>
    public float BulletSpeedCoef = 1;

    /// <summary>How much faster a marble falls each second, in world units a second.</summary>
    public float FakeGravity = 75;

    /// <summary>World units ahead at which a marble hits what the marker covers.</summary>
    public float AimDistance = 13;

    /// <summary>The battle is seen in the device's own camera picture, which has no ground.</summary>
    public bool IsAR;

    /// <summary>The way through the arm, a point for each step of the physics.</summary>
    public Transform[] BeforeHalfPath = [];
    public IDispatcher ShootingDispatcher;
}
