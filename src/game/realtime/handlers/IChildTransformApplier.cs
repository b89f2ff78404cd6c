using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// Holds the record in which all moving parts of an object are sent.
public interface IChildTransformApplier
{
    SyncChildTransformListData SyncData { get; }
}
