using QuorixNative;

namespace Brevant;

/// <summary>Films come in two qualities; old phones get the small one.</summary>
public static class MovieUtility
{
    const int FirstStrongVersion = 29;

    public static bool IsLowBitrateDevice => NativeBridge.SDK_INT < FirstStrongVersion;

    /// <summary>Returns the path of the file that this machine should play.</summary>
    public static string ConvertMovieFilePath(string filePath) =>
        IsLowBitrateDevice
            ? $"{Path.GetFileNameWithoutExtension(filePath)}_low{Path.GetExtension(filePath)}"
            : filePath;
}
