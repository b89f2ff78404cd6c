using Brevant.Net;

/// An encounter, and what shows it.
public class MapStateShootingOpeningParam
{
    public MapEnemy Enemy;

    /// Shines round the enemy as it comes out.
    public SceneObject? ExposureRef;
    public Transform OpeningRoot;
    public Transform MainCameraTrans;
    public IMapUICreator UICreator;
    public IMapUIStacker UIStacker;
    public IMapPlayerListener? PlayerListener;

    /// Stands beside the robot.
    public MapPelloma? Pelloma;
    public UserConsumableItem? UserdItem;

    /// The player may choose to fight it in the device's camera picture.
    public bool IsBattleSelect;
}

/// An encounter that the story has arranged.
public class MapStateShootingOpeningStoryParam : MapStateShootingOpeningParam
{
    public SceneObject? BackEffectBossRef;

    /// A performer's small story, and where it is told; 0 for none. There is no enemy then.
    public int SideStoryId;
    public double Latitude,
        Longitude;
    public string ActName = "",
        EpisodeName = "";
}
