namespace Rendering;

/// How good the picture is.
public static class Settings
{
    /// Drops what scenes have changed for themselves.
    public static void Init() { }
    public static void Apply() { }
}
