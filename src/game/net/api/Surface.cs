// Public members that the application's spine is written against; a type leaves this file when it gets its body.
using Quorix;

namespace Brevant.Net
{
    /// Where the servers are.
    public static class ServerSetting
    {
        public static string ApiBaseUrl { get; set; } = "";
        public static string AssetBaseUrl { get; set; } = "";
        public static string FixedDataBaseUrl { get; set; } = "";
        public static string ImageBaseUrl { get; set; } = "";
    }

    /// The master tables, from the cache or the server.
    public class FixedData : FixedDataList, IDisposable
    {
        public HashSet<(int X, int Y)>? HexLevel;
        public HashSet<(int X, int Y)>? AllowedHex;
        public HashSet<(int X, int Y)>? RestrictedHex;
        public void Setup(int version, FixedDataPlatformType platformType, FixedDataSummary[] summaries) => throw null!;
        public IFuture<bool> Initialize() => throw null!;
        public void ApplyTips(Tip[] tips) => Tips = tips;
        public void Dispose() => throw null!;
    }
}
