using Quorix.Pelloma;

namespace Brevant.Live;

/// <summary>Runs callbacks before and after a jump in a recording.</summary>
public sealed class ForceSyncObserver(Action<long>? onPreForceSync, Action<long>? onForceSync)
    : MediaPlayerEventObserver
{
    protected override void OnPreForceSync(long tick) => onPreForceSync?.Invoke(tick);

    protected override void OnForceSync(long tick) => onForceSync?.Invoke(tick);
}
