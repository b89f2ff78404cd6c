using System.Collections;
using System.Globalization;
using Brevant;
using Brevant.Net;

/// <summary>Where the player wants to go on the map. It is kept on the device too.</summary>
public class MapDestination
{
    /// <summary>Ids of places from another map application begin with this; their number follows.</summary>
    public const string ExternalPrefix = "External";

    /// <summary>The same for performers who have a small story to tell.</summary>
    const string SideStoryPrefix = "Side";

    public string? Id;
    public string? Title;

    /// <summary>The main or side episode that leads there; kept only while the map is open.</summary>
    [NonSerialized]
    public object? Param;

    /// <summary>0 when no main episode leads there.</summary>
    public int EpisodeId;

    /// <summary>Degrees, from where the robot stood when it was set.</summary>
    public float InitDirAngleY;
    public Quest? Quest;
    public double Latitude;
    public double Longitude;
    public LocationSourceType LocationType;
    public MiniMapIconType MiniMapIconType;

    /// <summary>The way from where the robot stood when the destination was set.</summary>
    [NonSerialized]
    public List<LatLng> Route = [];

    /// <summary>The id of the town, quest or other entity; null for a bare place.</summary>
    public string? EntityId;

    public LatLng LatLng
    {
        get => new(Latitude, Longitude);
        set => (Latitude, Longitude) = (value.Lat, value.Lng);
    }
    public bool IsEpisode => EpisodeId > 0;
    public bool IsExternal => Id?.StartsWith(ExternalPrefix, StringComparison.Ordinal) == true;
    public bool IsQuest => Quest is { QuestId: > 0 };

    /// <summary>A quest that begins at its sign.</summary>
    public bool IsSignboard => IsQuest && !Quest!.IsOpened;
    public MainEpisode? MainEpisodeParam => Param as MainEpisode;
    public SideEpisode? SideEpisodeParam => Param as SideEpisode;
    public bool IsEnemyTarget => IsEpisode && MainEpisodeParam?.IsEnemyTarget() == true;

    public bool IsSideStory => Id?.StartsWith(SideStoryPrefix, StringComparison.Ordinal) == true;

    public static string IdOfSideStory(int id) => $"{SideStoryPrefix}{id}";

    public bool IsTargetId(string? id) => Id == id;

    public bool IsTargetEntityId(string? entityId) => !string.IsNullOrEmpty(EntityId) && EntityId == entityId;

    /// <summary>A town is known by either of its ids.</summary>
    public bool IsMatch(string? id, LocationSourceType location) =>
        IsTargetId(id) || location == LocationSourceType.City && IsTargetEntityId(id);

    public void Update(MapInitResponse response)
    {
        if (response.DestinationId != 0)
            LocationType = response.DestinationLocationSourceType;
        else if (response.DestinationQuestLocation is not null)
            LocationType = response.DestinationQuestLocation.LocationSourceType;
        EntityId = response.DestinationId?.ToString(CultureInfo.InvariantCulture) ?? "";
        if (response.DestinationQuestLocation is not { Quest: { } quest } place || !string.IsNullOrEmpty(Id))
            return;
        LatLng = place.LatLng;
        Id =
            MasterDataManager.I.GetTmpDataFromKey("QuestIdForTutorial") == quest.QuestId
                ? quest.QuestId.ToString(CultureInfo.InvariantCulture)
                : quest.UniqueId();
        Quest = quest;
        Title = quest.Title;
    }

    /// <summary>Restores the destination when the map opens. What the server knows takes precedence over what the device has saved.</summary>
    public static IEnumerator Restore(MapInitResponse state)
    {
        var saved = SaveData.I.Map;
        if (
            state.DestinationId is null
            || saved.Destination is null && state.DestinationQuestLocation is null && state.DestinationId == 0
        )
            yield break;
        var destination = saved.Destination ?? new MapDestination();
        var id = state.DestinationId.Value.ToString(CultureInfo.InvariantCulture);
        var isEntityChanged = state.DestinationId != 0 && destination.EntityId != id;
        // `Update` takes over a quest only where there is no destination yet.
        var isQuestChanged = string.IsNullOrEmpty(destination.Id) && state.DestinationQuestLocation?.Quest is not null;
        if (!isEntityChanged && !isQuestChanged)
            yield break;
        destination.Update(state);
        if (string.IsNullOrEmpty(destination.Id) && state.DestinationLocationSourceType == LocationSourceType.City)
            yield return destination.FindQuest();
        saved.SetDestination(destination);
        SaveData.I.Save();
    }

    /// <summary>Finds the quest that leads to this town.</summary>
    IEnumerator FindQuest()
    {
        var api = new QuestListApi();
        api.OnSuccess += response =>
        {
            if (response.Quests?.FirstOrDefault(quest => quest.IsDestination) is not { } quest)
                return;
            LatLng = quest.LatLng;
            Id = quest.UniqueId();
            Title = quest.Title;
            Quest = quest;
        };
        return NetworkManager.I.RequestWait(api, isBlockUI: true);
    }

    public void Update(MapSetDestinationResponse response)
    {
        if (response.Id == 0)
            return;
        LocationType = response.LocationSourceType;
        EntityId = response.Id.ToString(CultureInfo.InvariantCulture);
    }
}
