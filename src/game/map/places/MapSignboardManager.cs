/// <summary>
/// Holds event keys for the signboards' life, from response to removal.
/// </summary>
public class MapSignboardManager
{
    public enum Event
    {
        OnResponse = 0,
        DestroyAll = 1,
        SignboardArrival = 2,
        OnRemoveSignBoard = 3,
        CreateEpisodeSignboard = 4,
    }
}
