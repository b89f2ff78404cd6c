/*
 * Places a quest on the map and the minimap, taking its world position from MapPlace and its
 * icon's identity from the location and quest ids.
 */
namespace Brevant.Net;

[Serializable]
public class QuestLocation : MapPlace, IMiniMapIconInfo
{
    public int QuestLocationId;
    public int QuestId;
    public LocationSourceType LocationSourceType;
    public QuestCategory Category;
    public Quest Quest;
    public MiniMapIconType IconType;
    public int CityId;

    public string ID => QuestLocationId.ToString();
    public string TypeName => QuestId.ToString();
    public bool IsVisible => true;
    public LocationSourceType SourceType => LocationSourceType;

    /// <summary>
    /// Decided by the icon, not by CityId: true for the four town and city icons, 8 to 11.
    /// </summary>
    public bool IsCityQuest =>
        IconType
            is MiniMapIconType.Town
                or MiniMapIconType.City
                or MiniMapIconType.StationCity
                or MiniMapIconType.MegaCity;
    public bool IsLocal => Category == QuestCategory.Local;

    /// <summary>The server hides a place at 0, 0.</summary>
    public bool IsFound => (float)Latitude != 0 || (float)Longitude != 0;
}
