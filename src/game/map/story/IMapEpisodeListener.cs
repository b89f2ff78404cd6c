using Brevant.Net;

namespace Brevant;

/// How far the player has come in the story.
public interface IMapEpisodeListener
{
    MainEpisode? MainEpisode { get; }
    UserMainEpisode? UserMainEpisode { get; }

    /// The furthest that the user has reached.
    MainEpisode? LatestMainEpisode { get; }
    UserMainEpisode? LatestUserMainEpisode { get; }
    SideEpisode[] SideEpisode { get; }
    UserSideEpisode[] UserSideEpisode { get; }

    /// The user goes into a dungeon. `onComplete` hears whether the story waits in it.
    void StartGoDungeon(string dungeonName, MapDungeonInside dungeon, Action<bool> onComplete);

    /// The user holds all that the current part wants collected.
    bool IsEnoughCollectItem { get; }
    NamedAreaCommon? DestinationNamedArea { get; }

    bool CheckUnlockEpisode(float episodeNum);

    /// The current part is over.
    bool IsCleared { get; }
}
