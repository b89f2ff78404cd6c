namespace Brevant;

/// Films come in two qualities; weak machines get the small one.
public static class MovieUtility
{
    const int LeastMemoryMegabytes = 3000;

    public static bool IsLowBitrateDevice => Device.MemoryMegabytes < LeastMemoryMegabytes;

    /// The file that this machine should play.
    public static string ConvertMovieFilePath(string filePath) =>
        IsLowBitrateDevice ? $"{Path.GetFileNameWithoutExtension(filePath)}_low{Path.GetExtension(filePath)}" : filePath;
}
