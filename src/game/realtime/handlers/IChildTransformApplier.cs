using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// Has the one record in which all moving parts of an object travel.
public interface IChildTransformApplier
{
    SyncChildTransformListData SyncData { get; }
}
