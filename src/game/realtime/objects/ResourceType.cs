namespace Brevant.Realtime;

/// The kind of resource from which a shared object is built.
public enum ResourceType
{
    None = 0,
    Chara = 1,
    Instrument = 2,
    Object = 3,

    /// No resource, only handlers for its records.
    Create = 4,
}
