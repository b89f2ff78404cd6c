/*
 * Loads the post box and heliport models for the map, but none in the opening.
 */
namespace Brevant;

public class MapResourcePoi(bool isOpening) : MapResourceLoader(isOpening)
{
    public const string DownloadPath = "Map/Poi/";

    readonly MapAsset<SceneObject> m_PostBox = new(DownloadPath + "PostBox");
    readonly MapAsset<SceneObject> m_Heliport = new(DownloadPath + "Heliport");

    public SceneObject? PostBoxModel => m_PostBox.Value;
    public SceneObject? HeliportModel => m_Heliport.Value;

    protected override IEnumerable<IMapAsset> Assets => [m_PostBox, m_Heliport];
    /// <summary>
    /// Only joins the list of downloads; `Load` and `Wait` pass it over, so there is no getter for
    /// it.
    /// </summary>
    protected override IEnumerable<string> LaterPaths => [DownloadPath + "Signboard"];
}
