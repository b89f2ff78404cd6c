namespace Brevant.Realtime;

/// <summary>The kind of resource from which a shared object is built.</summary>
public enum ResourceType
{
    None = 0,
    Chara = 1,
    Instrument = 2,
    Object = 3,

    /// <summary>No resource, only handlers for its records.</summary>
    Create = 4,
}
