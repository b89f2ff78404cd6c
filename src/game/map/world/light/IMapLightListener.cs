namespace Brevant;

public interface IMapLightListener
{
    /// `lightVec` are the sun's angles in degrees.
    void SetLight(Color lightColor, Color ambientColor, Vector3 lightVec);
}

public interface IMapTimeZoneListener
{
    MapTimeZoneType Type { get; }
    void Pause();
    void Resume();
}

/// Its names are part of those of the ground's assets.
public enum MapTimeZoneType
{
    DayTime = 0,
    SunSet = 1,
    Night = 2,
}
