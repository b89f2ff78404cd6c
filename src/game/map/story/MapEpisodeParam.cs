/*
 * Carries an episode, its pose on the map and a callback to the `Load` handler, which creates or
 * moves the performers.
 */
using Brevant.Net;

public partial class MapEpisodeManager
{
    /// <summary>What a chapter brings onto the map.</summary>
    public class MapEpisodeParam
    {
        public MainEpisode? MainEpisode;
        public UserMainEpisode? UserMainEpisode;
        public Vector3 Position;
        public Quaternion Rotation = Quaternion.Identity;
        public Action? OnComplete;
        public bool IsDungeon;
    }
}
