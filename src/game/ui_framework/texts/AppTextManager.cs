using Quorix;

namespace Brevant;

/// The application's fonts by name, and how sizes of files are written.
public class AppTextManager : Singleton<AppTextManager>
{
    static readonly string[] Units = ["KB", "MB", "GB", "TB", "PB", "EB"];

    /// None means the game's own font, which texts use without being told.
    public static Font? GetFont(string name)
    {
        if (!IsValid()) throw new InvalidOperationException("AppTextManagerが起動していません");
        return BuiltIn.Load<Font>("Font/" + name);
    }

    /// "1.5 MB"
    public static string FormatBytes(long bytes)
    {
        if (bytes < 1024) return $"{bytes} Bytes";
        var unit = 0;
        for (; bytes >= 1 << 20; bytes >>= 10) unit++;
        return $"{bytes / 1024.0:F1} {Units[unit]}";
    }
}
