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

/// One that the story has arranged.
public class MapStateShootingOpeningStoryParam : MapStateShootingOpeningParam
{
    public SceneObject? BackEffectBossRef;
    public int SideStoryId;
    public string ActName = "",
        EpisodeName = "";
}
