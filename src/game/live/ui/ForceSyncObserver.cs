using Quorix.Pelloma;

namespace Brevant.Live;

/// Hears when a recording goes on from another place: before and after it does.
public sealed class ForceSyncObserver(Action<long>? onPreForceSync, Action<long>? onForceSync)
    : MediaPlayerEventObserver
{
    protected override void OnPreForceSync(long tick) => onPreForceSync?.Invoke(tick);

    protected override void OnForceSync(long tick) => onForceSync?.Invoke(tick);
}
