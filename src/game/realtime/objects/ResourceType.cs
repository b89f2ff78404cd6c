namespace Brevant.Realtime;

/// What a shared object is built from.
public enum ResourceType
{
    None = 0,
    Chara = 1,
    Instrument = 2,
    Object = 3,

    /// Nothing but handlers for the records that it carries.
    Create = 4,
}
