/// <summary>
/// Declares the episode detail's event keys for playing and ending.
/// </summary>
public class UIMapEpisodeDetail
{
    public enum Event
    {
        PlayEpisode = 0,
        PlayOtherEpisode = 1,
        EndEpisodee = 2,
    }
}
