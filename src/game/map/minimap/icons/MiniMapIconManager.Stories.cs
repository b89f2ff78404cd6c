using System.Globalization;
using Brevant;
using Brevant.Net;

/// <summary>The places where stories go on: the main story, and the side stories of the performers.</summary>
public partial class MiniMapIconManager
{
    const string ParcelPrefix = "Parcel";

    /// <summary>Metres between marked parcels.</summary>
    const double Apart = 120;

    void SetupStoryIcon()
    {
        var episodes = m_Map.EpisodeManager;
        if (
            episodes.MainEpisode is not { ClearConditionText: not "" } episode
            || episodes.UserMainEpisode is not { Cleared: false } progress
            // Before the last live the way leads from one to the next by itself, unless the player has chosen a goal of his own.
            || episode.EpisodeNum == MainEpisode.NoDestinationEpisodeNum && Destination is not { IsEpisode: false }
        )
            return;
        if (episode.IsParcelTarget)
        {
            SetupParcelIcons(episode);
            return;
        }
        var area = progress.DestinationNamedArea;
        var place = episodes.NextGoal ?? progress.Destination;
        var isSign = episode.ClearConditionType == ClearConditionType.ShowSignboard;
        Add(
            new()
            {
                IconType = isSign ? IconType.Quest : IconType.Story,
                IconId = StoryId,
                LocationType = area?.LocationSourceType ?? LocationSourceType.Episode,
                Name = Message(MessageId.MapData.MiniMapMainEpisodeIconNameFormat, episode.EpisodeNum),
                LatLng = place,
                Data = episode,
                OnClickIcon = OnClickStoryIcon,
            }
        );
        m_Dispatcher!.Dispatch(
            Event.SetupStoryIcon,
            (Action)(
                () =>
                {
                    if (isSign)
                        FocusIcon(place);
                }
            )
        );
    }

    /// <summary>Marks the parcels around that hold what the story asks for, except where the icons would overlap.</summary>
    void SetupParcelIcons(MainEpisode episode)
    {
        List<LatLng> marked = [m_CharaLatLng];
        foreach (var enemy in m_Map.EntityManager.EnemyManager.AllEnemies.Values)
        {
            var parcel = enemy.SpawnLocation;
            if (
                parcel.IsFixedPositionEnemy
                || parcel.SpawnRarity == SpawnRarity.Rainbow
                || marked.Exists(other => MapMathUtil.CalculateDistanceSqr(other, parcel.LatLng) < Apart * Apart)
            )
                continue;
            marked.Add(parcel.LatLng);
            Add(
                new()
                {
                    IconType = IconType.Story,
                    IconId = $"{ParcelPrefix}{parcel.UniqueId}",
                    LocationType = LocationSourceType.Episode,
                    Name = episode.ClearConditionText,
                    LatLng = parcel.LatLng,
                    Data = episode,
                    OnClickIcon = icon => ShowEpisode(icon, episode),
                }
            );
        }
    }

    string StoryId =>
        m_Map.EpisodeManager.UserMainEpisode?.DestinationNamedArea?.NamedAreaCommonId
        ?? m_Map.EpisodeManager.MainEpisode!.MainEpisodeId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Adds the places of the side stories.</summary>
    void SetupSideStoryIcons()
    {
        var episodes = m_Map.EpisodeManager;
        foreach (var (story, user) in episodes.SideEpisode.Zip(episodes.UserSideEpisode))
            Add(
                new()
                {
                    IconType = IconType.Story,
                    IconId = MapDestination.IdOfSideStory(story.SideEpisodeId),
                    LocationType = LocationSourceType.Episode,
                    Name = story.Name,
                    LatLng = user.Destination,
                    Data = story,
                    OnClickIcon = OnClickSideStoryIcon,
                }
            );
    }

    void OnClickSideStoryIcon(MapIconManager.IconParam icon)
    {
        var story = (SideEpisode)icon.Param!;
        OpenOverrideUI<UIMapMiniMapSideEpisodeDialog>(
            UIMapMiniMapSideEpisodeDialog.AssetPath,
            new UIMapMiniMapSideEpisodeDialog.Param
            {
                View = m_View,
                LatLng = icon.LatLng,
                Name = icon.Name,
                No = story.EpisodeNum,
                IsTarget = IsIconDestination(icon.IconId, icon.LocationType),
                OnClose = CloseOverrideUI,
                OnSetDestination = () =>
                    Answer(() =>
                    {
                        var destination = ToDestination(icon);
                        destination.Param = story;
                        ApplyDestination(destination);
                    }),
            }
        );
        FocusIcon(icon.LatLng);
    }

    void OnClickStoryIcon(MapIconManager.IconParam icon)
    {
        if (m_Map.EpisodeManager.MainEpisode is not { } episode)
            return;
        var takesTicket = m_Map.EpisodeManager.TakesTicket;
        if (Destination is { IsEpisode: true } || !IsSetDestinationEnable || takesTicket && Destination is null)
        {
            ShowEpisode(icon, episode);
            return;
        }
        if (takesTicket || episode.EpisodeNum == MainEpisode.NoDestinationEpisodeNum)
        {
            AskForDestination(icon.LatLng, m_Map.EpisodeManager.SetDestination);
            return;
        }
        var destination = ToDestination(icon);
        destination.Title = episode.Name;
        destination.Param = episode;
        destination.EpisodeId = episode.MainEpisodeId;
        destination.EntityId = m_Map.EpisodeManager.UserMainEpisode?.DestinationNamedArea?.NamedAreaCommonId;
        AskForDestination(icon.LatLng, () => ApplyDestination(destination));
    }

    /// <summary>Tells what the story asks for at this place, also when the robot is on his way there already.</summary>
    void ShowEpisode(MapIconManager.IconParam icon, MainEpisode episode)
    {
        OpenOverrideUI<UIMapMiniMapEpisodeDialog>(
            UIMapMiniMapEpisodeDialog.AssetPath,
            new UIMapMiniMapEpisodeDialog.Param
            {
                View = m_View,
                LatLng = icon.LatLng,
                IsTarget = true,
                MainEpisode = episode,
                OnClose = CloseOverrideUI,
            }
        );
        FocusIcon(icon.LatLng);
    }
}
