using Brevant;
using Brevant.Net;

/// Quests on the folding map.
public partial class MiniMapIconManager
{
    [NonSerialized]
    QuestLocation[] m_OpenQuestLocations = [];

    void SetupQuestIcon(QuestLocation place)
    {
        if (place.IsCityQuest)
        {
            if (MasterDataManager.I.FindCity(place.CityId) is { } city)
                AddCity(city);
            return;
        }
        Add(
            new QuestIconParam
            {
                IconType = IconType.Quest,
                IconId = place.Quest.UniqueId(),
                LocationType = place.LocationSourceType,
                Name = place.Quest.Title,
                LatLng = place.LatLng,
                Data = place.Quest,
                MiniMapIconType = place.IconType,
                IsAppear = m_OpenQuestLocations.Any(open => open.QuestLocationId == place.QuestLocationId),
                OnClickIcon = OnClickIcon,
            }
        );
    }
}
