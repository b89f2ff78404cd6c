/*
 * Adds icons for the main story and the side stories and answers clicks on them. The main story
 * shows either one goal or, when the episode asks for parcels, a set of parcels around the robot.
 * A click on a side story opens a dialog that can set the destination. A click on the main story
 * either explains the episode or asks whether to go there, depending on the current destination
 * and on whether the way takes a ticket.
 */
using Brevant;
using Brevant.Net;

/// <summary>The places where stories go on: the main story, and the side stories of the performers.</summary>
public partial class MiniMapIconManager
{
    /// <summary>
    /// Side stories and parcels share the location type Episode, and icons are found by id and type
    /// together, so the prefix keeps their ids apart. As all parcels bear the same name, NameIcons
    /// writes it beside only one of them at a time.
    /// </summary>
    const string ParcelPrefix = "Parcel",
        ParcelName = "マチボウケ";

    /// <summary>Metres between marked parcels.</summary>
    const double Apart = 120;

    void SetupStoryIcon()
    {
        var episodes = m_Map.EpisodeManager;
        // No icon without a main episode, with an empty condition text, or without unfinished
        // progress. For the episode NoDestinationEpisodeNum the icon shows only while a
        // destination outside the story is set; with none, or with one of the story, it is left
        // out.
        if (
            episodes.MainEpisode is not { ClearConditionText: not "" } episode
            || episodes.UserMainEpisode is not { Cleared: false } progress
            // Before the last live the way leads from one to the next by itself, unless the player has chosen a goal of his own.
            || episode.EpisodeNum == MainEpisode.NoDestinationEpisodeNum && Destination is not { IsEpisode: false }
        )
            return;
        if (episode.IsParcelTarget)
        {
            // Parcels replace the single goal, so neither its icon nor the SetupStoryIcon event
            // follows.
            SetupParcelIcons(episode);
            return;
        }
        // NextGoal comes first; the destination stored in the user's progress serves when there is
        // none.
        var goal = episodes.DestinationAt(episodes.NextGoal ?? progress.Destination);
        // A signboard is ranked and layered with the quests, but its parameters are plain ones, so
        // MiniMapIconCreator still gives it the main story icon.
        var isSign = episode.ClearConditionType == ClearConditionType.ShowSignboard;
        Add(
            new()
            {
                IconType = isSign ? IconType.Quest : IconType.Story,
                IconId = goal.Id!,
                LocationType = goal.LocationType,
                Name = Message(MessageId.MapData.MiniMapMainEpisodeIconNameFormat, episode.EpisodeNum),
                LatLng = goal.LatLng,
                Data = episode,
                OnClickIcon = OnClickStoryIcon,
            }
        );
        // Hands the listener an action to run at its own time. It moves the map only for a
        // signboard and does nothing for other goals.
        m_Dispatcher!.Dispatch(
            Event.SetupStoryIcon,
            (Action)(
                () =>
                {
                    if (isSign)
                        FocusIcon(goal.LatLng);
                }
            )
        );
    }

    /// <summary>Marks the parcels around that hold what the story asks for, except where the icons would overlap.</summary>
    void SetupParcelIcons(MainEpisode episode)
    {
        // The robot's own position is the first entry, so parcels within 120 metres of it get no
        // icon. With parcels in one line at 130, 200 and 260 metres, met in this order, the first
        // is marked, the second is 70 metres from it and left out, and the third, 130 metres from
        // the first, is marked. Another order can give another choice.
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
            // Only marked parcels join the list; one that was left out doesn't keep others away.
            marked.Add(parcel.LatLng);
            Add(
                new()
                {
                    IconType = IconType.Story,
                    IconId = $"{ParcelPrefix}{parcel.UniqueId}",
                    LocationType = LocationSourceType.Episode,
                    Name = ParcelName,
                    LatLng = parcel.LatLng,
                    Data = episode,
                    OnClickIcon = OnClickStoryIcon,
                }
            );
        }
    }

    /// <summary>Adds the places of the side stories.</summary>
    void SetupSideStoryIcons()
    {
        var episodes = m_Map.EpisodeManager;
        // Zip pairs story and progress by position, so both lists must have the same order. If one
        // is longer, its surplus gets no icon.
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
        // The cast needs an icon whose data is a SideEpisode, as SetupSideStoryIcons provides.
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
                        // The story must be attached before the destination is applied, so that it
                        // travels with it.
                        destination.Param = story;
                        ApplyDestination(destination);
                    }),
            }
        );
        FocusIcon(icon.LatLng);
    }

    void OnClickStoryIcon(MapIconManager.IconParam icon)
    {
        var episodes = m_Map.EpisodeManager;
        // The episode is read anew at each click, as the story may have moved on since the icon
        // was made.
        if (episodes.MainEpisode is not { } episode)
            return;
        var takesTicket = episodes.Way is { TakesTicket: true };
        // With no destination yet, a way that takes a ticket shows the dialog, and one without a
        // ticket asks at once. With a quest as destination both ask, and a Yes goes to
        // SetDestination of the episodes for a ticket, otherwise to ApplyDestination. A goal of
        // the story, or a destination that can't be changed, leads to the dialog in any case.
        if (Destination is { IsEpisode: true } || !IsSetDestinationEnable || takesTicket && Destination is null)
            ShowEpisode(icon, episode, takesTicket);
        else
            AskForDestination(
                icon.LatLng,
                takesTicket ? episodes.SetDestination : () => ApplyDestination(episodes.DestinationAt(icon.LatLng))
            );
    }

    /// <summary>Tells what the story asks for at this place, also when the robot is on his way there already.</summary>
    void ShowEpisode(MapIconManager.IconParam icon, MainEpisode episode, bool takesTicket)
    {
        // IsTarget is fixed to true here, while the side stories compare the icon with the current
        // destination.
        OpenOverrideUI<UIMapMiniMapEpisodeDialog>(
            UIMapMiniMapEpisodeDialog.AssetPath,
            new UIMapMiniMapEpisodeDialog.Param
            {
                View = m_View,
                LatLng = icon.LatLng,
                IsTarget = true,
                MainEpisode = episode,
                TakesTicket = takesTicket,
                OnClose = CloseOverrideUI,
            }
        );
        FocusIcon(icon.LatLng);
    }
}
