namespace Brevant;

/// <summary>What hangs in the sky during a chapter of the story, over the place to which it leads, until the chapter is over.</summary>
public class MapStorySky : Component
{
    int m_Chapter;
    MapManager? m_Map;

    protected override void OnFirstFrame() => m_Map = SceneObject.FindAny<MapManager>();

    protected override void OnFrame()
    {
        var story = m_Map.Exists() ? m_Map.EpisodeManager : null;
        var way = story?.MainEpisode?.EpisodeNum == m_Chapter && !story.IsCleared ? story.UserMainEpisode : null;
        foreach (var thing in Object.Children)
            if (thing.ActiveSelf != (way is not null))
                thing.ActiveSelf = way is not null;
        if (way is null)
            return;
        var goal = way.Destination;
        var there = m_Map!.GoogleMapManager.FromLatLngToVector3(goal, true) - Transform.Position;
        Transform.Angles = new(0, Rotations.Yaw(there), 0);
    }
}
