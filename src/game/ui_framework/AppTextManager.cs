/*
 * Writes byte counts as short texts, with a dot for decimals whatever the device's language.
 */
using System.Globalization;

namespace Brevant;

/// Numbers as texts for the player.
public static class AppTextManager
{
    static readonly string[] Units = ["KB", "MB", "GB", "TB", "PB", "EB"];

    /// "512 Bytes", "1.5 MB".
    public static string FormatBytes(long bytes)
    {
        if (bytes < 1024) return string.Format(CultureInfo.InvariantCulture, "{0:0} Bytes", bytes);
        var unit = 0;
        // Stops a step early to keep the decimals: 1572864 becomes 1536 with "MB", then 1536 /
        // 1024.0 gives "1.5 MB".
        while (unit < Units.Length - 1 && bytes >= 1024 * 1024)
        {
            bytes /= 1024;
            unit++;
        }
        return string.Format(CultureInfo.InvariantCulture, "{0:F1} {1}", bytes / 1024.0, Units[unit]);
    }
}
