using Quorix;

namespace Brevant;

/// Collects the game's errors and sends them to the server in batches.
public class ErrorCacheManager : Singleton<ErrorCacheManager>;
