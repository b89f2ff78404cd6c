/*
 * Loads the objects shown with the player on the map from one folder and gives each out by its
 * place in a single array. It names no assets for the opening, so nothing is loaded there.
 */
namespace Brevant;

/// <summary>Effects round the robot, and its tent.</summary>
public class MapResourcePlayer(bool isOpening) : MapResourceLoader(isOpening)
{
    public const string DownloadPath = "Map/Player/";

    /// <summary>
    /// The getters below use fixed indexes: `PlayerTent` is 0 and `PellGate_MapPlayer` is 6. Add
    /// new names at the end, or the getters return the wrong objects.
    /// </summary>
    readonly MapAsset<SceneObject>[] m_Objects = MapAsset<SceneObject>.All(
        DownloadPath,
        [
            "PlayerTent",
            "MapOutOfCharge",
            "MapCharging",
            "GetStaminaEffect",
            "MapPlayerRadar",
            "SinkingEffect",
            "PellGate_MapPlayer",
        ]
    );

    public SceneObject? PlayerTent => m_Objects[0].Value;
    public SceneObject? PlayerOutOfCharge => m_Objects[1].Value;
    public SceneObject? PlayerCharging => m_Objects[2].Value;
    public SceneObject? GetStaminaEffect => m_Objects[3].Value;
    public SceneObject? PlayerRadar => m_Objects[4].Value;
    public SceneObject? PlayerSinkingEffect => m_Objects[5].Value;
    public SceneObject? PlayerPellGate => m_Objects[6].Value;

    protected override IEnumerable<IMapAsset> Assets => m_Objects;
}
