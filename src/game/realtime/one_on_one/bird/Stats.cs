namespace Brevant.Realtime.Bird;

/// <summary>The numbers and names of the bird game.</summary>
public static class Stats
{
    public const int MonitorTextureWidth = 304,
        MonitorTextureHeight = 544;

    // Seconds.
    public const float JoinTimeOut = 10,
        StartAnimationDelay = 2,
        NextTurnAnimationDelay = 5,
        StabilityCheckDelay = 5,
        LonelyCheckDelay = 3;

    /// <summary>Squared speed below which a box counts as at rest.</summary>
    public const float StabilityThreshold = 0.001f;

    /// <summary>Degrees that the slingshot's aim turns with the lever fully over.</summary>
    public const float InputScale = 35;

    /// <summary>How far around a box that is hit others are pushed away, and how hard.</summary>
    public const float AddForceRadius = 1,
        OutForce = 0.7f;
    public const float StickFriction = 0.8f;
    public const float BallMass = 0.6f,
        BallSpeed = 500;

    /// <summary>Each side shoots once in a round.</summary>
    public const int MaxTurnCount = 3;

    public const string GameMonitorName = "BirdGameMonitor",
        GameCameraName = "BirdGameCamera",
        GameStageName = "BirdGameStage";

    /// <summary>The shared objects that a device fetches when it joins.</summary>
    public static readonly string[] SyncObjectNames = [GameMonitorName, GameCameraName, GameStageName];

    public const string HitCharacter = "BirdHitEffect",
        Ball = "BirdBall",
        Line = "BirdGuideLine",
        RedPoint = "BirdGuideRedPoint",
        BallDummy = "BirdBallDummy",
        Platform = "BirdPlatform",
        Stick = "BirdStick";

    /// <summary>The kinds of objects on the table. Boxes are named by their value.</summary>
    public enum BoxType
    {
        Normal = 1,
        HighScore = 2,
        UltraHighScore = 3,
        Stick = 4,
    }

    /// <summary>The speed with which a ball leaves the slingshot.</summary>
    public static float StartSpeed => BallSpeed / BallMass * Clock.FixedDelta;
}
