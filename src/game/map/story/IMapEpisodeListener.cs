namespace Brevant;

/// How far the player has come in the story.
public interface IMapEpisodeListener
{
    bool CheckUnlockEpisode(float episodeNum);
}
