/// <summary>
/// Declares the rank-up event keys of the story's clear state.
/// </summary>
public class MapStateStoryClear : MapState
{
    public enum Event
    {
        StartRankUp = 0,
        FinishRankUp = 1,
    }
}
