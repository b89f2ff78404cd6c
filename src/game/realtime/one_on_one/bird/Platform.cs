using Brevant.Live.Service;

namespace Brevant.Realtime.Bird;

/// The table top below boxes and stick.
public class Platform : SyncTrackHandlerBase<BirdSyncPlatformInfo>;
