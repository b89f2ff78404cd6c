using Brevant.Net;

namespace Brevant;

/// <summary>How far the player has come in the story.</summary>
public interface IMapEpisodeListener
{
    MainEpisode? MainEpisode { get; }
    UserMainEpisode? UserMainEpisode { get; }

    /// <summary>The furthest that the user has reached.</summary>
    MainEpisode? LatestMainEpisode { get; }
    UserMainEpisode? LatestUserMainEpisode { get; }
    SideEpisode[] SideEpisode { get; }
    UserSideEpisode[] UserSideEpisode { get; }

    /// <summary>The user goes into a dungeon. `onComplete` hears whether the story waits in it.</summary>
    void StartGoDungeon(string dungeonName, MapDungeonInside dungeon, Action<bool> onComplete);

    /// <summary>The user holds all that the current part wants collected.</summary>
    bool IsEnoughCollectItem { get; }
    NamedAreaCommon? DestinationNamedArea { get; }

    bool CheckUnlockEpisode(float episodeNum);

    /// <summary>The current part is over.</summary>
    bool IsCleared { get; }
}
