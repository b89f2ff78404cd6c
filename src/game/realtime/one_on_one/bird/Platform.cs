using Brevant.Live.Service;

namespace Brevant.Realtime.Bird;

/// <summary>The table top below boxes and stick.</summary>
public class Platform : SyncTrackHandlerBase<BirdSyncPlatformInfo>;
