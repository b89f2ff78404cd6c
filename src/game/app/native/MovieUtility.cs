using QuorixNative;

namespace Brevant;

/// Films come in two qualities; old phones get the small one.
public static class MovieUtility
{
    const int FirstStrongVersion = 29;

    public static bool IsLowBitrateDevice => NativeBridge.SDK_INT < FirstStrongVersion;

    /// Returns the path of the file that this machine should play.
    public static string ConvertMovieFilePath(string filePath) =>
        IsLowBitrateDevice
            ? $"{Path.GetFileNameWithoutExtension(filePath)}_low{Path.GetExtension(filePath)}"
            : filePath;
}
