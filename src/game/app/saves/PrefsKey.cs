namespace Brevant;

/// <summary>The names under which settings are kept. They are stored, so they stay as they are.</summary>
public enum PrefsKey
{
    None = 0,
    AuthToken = 1,
    Common = 2,
    Option = 3,
    MocPlayer = 4,
    Map = 5,
    Live = 6,
    LiveArchive = 7,
    MyRoom = 8,
    Tutorial = 9,
    VR = 10,
    Milestone = 11,
    Permission = 12,
    System = 13,
}

/// <summary>The key of a record's class.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public class PrefsKeyAttribute(PrefsKey key) : Attribute
{
    public PrefsKey GetPrefsKey() => key;
}
