namespace Brevant;

public interface IMapLightListener
{
    /// <summary>`lightVec` are the sun's angles in degrees.</summary>
    void SetLight(Color lightColor, Color ambientColor, Vector3 lightVec);
}

public interface IMapTimeZoneListener
{
    MapTimeZoneType Type { get; }
    void Pause();
    void Resume();
}

/// <summary>The names of the ground's assets contain these names.</summary>
public enum MapTimeZoneType
{
    DayTime = 0,
    SunSet = 1,
    Night = 2,
}
