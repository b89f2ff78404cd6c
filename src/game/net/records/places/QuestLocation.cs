namespace Brevant.Net;

[Serializable]
public class QuestLocation
{
    public int QuestLocationId;
    public int QuestId;
    public LocationSourceType LocationSourceType;
    public double Latitude;
    public double Longitude;
    public QuestCategory Category;
    public Quest Quest;
    public MiniMapIconType IconType;
    public int CityId;
}
