using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Holds the record in which all moving parts of an object are sent.</summary>
public interface IChildTransformApplier
{
    SyncChildTransformListData SyncData { get; }
}
