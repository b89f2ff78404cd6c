using QuorixNative;

/// <summary>A place that somebody shared with the player: the link that started the game.</summary>
public static class LocationShareNative
{
    const string Scheme = "corsamelocationshare";

    public static string? GetLocationShareParam() =>
        NativeCore.GetStartParam(Scheme) is { Length: > 0 } link ? link : null;
}
