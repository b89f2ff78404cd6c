namespace Brevant.Realtime.Bird;

/// The numbers and names of the bird game.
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

    /// Squared speed below which a box counts as at rest.
    public const float StabilityThreshold = 0.001f;

    /// Degrees that the slingshot's aim turns with the lever fully over.
    public const float InputScale = 35;

    /// How far around a box that is hit others are pushed away, and how hard.
    public const float AddForceRadius = 1,
        OutForce = 0.7f;
    public const float StickFriction = 0.8f;
    public const float BallMass = 0.6f,
        BallSpeed = 500;

    /// Each side shoots once in a round.
    public const int MaxTurnCount = 3;

    public const string GameMonitorName = "BirdGameMonitor",
        GameCameraName = "BirdGameCamera",
        GameStageName = "BirdGameStage";

    /// The shared objects that a device fetches when it joins.
    public static readonly string[] SyncObjectNames = [GameMonitorName, GameCameraName, GameStageName];

    public const string HitCharacter = "BirdHitEffect",
        Ball = "BirdBall",
        Line = "BirdGuideLine",
        RedPoint = "BirdGuideRedPoint",
        BallDummy = "BirdBallDummy",
        Platform = "BirdPlatform",
        Stick = "BirdStick";

    /// The kinds of objects on the table. Boxes are named by their value.
    public enum BoxType
    {
        Normal = 1,
        HighScore = 2,
        UltraHighScore = 3,
        Stick = 4,
    }

    /// The speed with which a ball leaves the slingshot.
    public static float StartSpeed => BallSpeed / BallMass * Clock.FixedDelta;
}
