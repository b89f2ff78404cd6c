/*
 * Pairs a path with its kind of content, image or movie, and a follow-up action.
 */
namespace Brevant.Net;

/// <summary>What comes after a live.</summary>
[Serializable]
public class Trailer
{
    public string Path;
    public FlipContentType ContentType;
    public TrailerActionType ActionType;
}

public enum TrailerActionType
{
    /// <summary>
    /// Is 1, so an unset field, which holds 0, doesn't equal `None`.
    /// </summary>
    None = 1,
    GoToMap = 2,
}

public enum FlipContentType
{
    Image = 1,
    Movie = 2,
}
