using Brevant.Net;

/// <summary>An encounter, and what shows it.</summary>
public class MapStateShootingOpeningParam
{
    public MapEnemy Enemy;

    /// <summary>Shines round the enemy as it comes out.</summary>
    public SceneObject? ExposureRef;
    public Transform OpeningRoot;
    public Transform MainCameraTrans;
    public IMapUICreator UICreator;
    public IMapUIStacker UIStacker;
    public IMapPlayerListener? PlayerListener;

    /// <summary>Stands beside the robot.</summary>
    public MapPelloma? Pelloma;
    public UserConsumableItem? UserdItem;

    /// <summary>The player may choose to fight it in the device's camera picture.</summary>
    public bool IsBattleSelect;
}

/// <summary>An encounter that the story has arranged.</summary>
public class MapStateShootingOpeningStoryParam : MapStateShootingOpeningParam
{
    public SceneObject? BackEffectBossRef;

    /// <summary>A performer's small story, and where it is told; 0 for none. There is no enemy then.</summary>
    public int SideStoryId;
    public double Latitude,
        Longitude;
    public string ActName = "",
        EpisodeName = "";
}
