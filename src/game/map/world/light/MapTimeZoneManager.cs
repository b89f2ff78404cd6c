using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Which part of the day it is for the player.</summary>
public class MapTimeZoneManager : Component, IMapTimeZoneListener
{
    public const float WaitTime = 1;

    MapTimeZoneData? m_TimeZoneData;
    MapTimeZoneType m_Type;
    IDispatcher? m_Dispatcher;
    Func<(int Part, bool IsNearEnd)?>? m_OnWay;
    bool m_IsPause;

    public enum Event
    {
        ChangeTimeZone = 0,
    }

    public MapTimeZoneType Type => m_Type;

    /// <summary>`onWay` returns the part of the story that is being played, and whether the robot is near its end.</summary>
    public void Init(
        MapResourceGoogleMap resource,
        IDispatcher dispatcher,
        Func<(int Part, bool IsNearEnd)?>? onWay = null
    )
    {
        m_OnWay = onWay;
        m_TimeZoneData = resource.TimeZoneData;
        m_Dispatcher = dispatcher;
        Check();
        Run(CheckEachSecond());
    }

    public void Pause() => m_IsPause = true;

    public void Resume() => m_IsPause = false;

    IEnumerator CheckEachSecond()
    {
        var second = WaitFor.Seconds(WaitTime);
        while (true)
        {
            yield return second;
            if (!m_IsPause)
                Check();
            yield return null;
        }
    }

    internal void Check()
    {
        // The story may bring the evening sooner, but no morning.
        var now = TypeAt(TimeManager.I?.CurrentTime ?? DateTime.Now);
        var type = TypeOfStory() is { } hour && hour > now ? hour : now;
        if (type == m_Type)
            return;
        m_Type = type;
        m_Dispatcher?.Dispatch(Event.ChangeTimeZone);
    }

    MapTimeZoneType? TypeOfStory() =>
        m_OnWay?.Invoke() is var (part, isNearEnd)
            ? Array
                .Find(m_TimeZoneData?.Story ?? [], hour =>
                    hour.MainEpisodeId == part && (isNearEnd || hour.IsOnWholeWay)
                )
                ?.Type
            : null;

    /// <summary>Night is whatever the table leaves out.</summary>
    MapTimeZoneType TypeAt(DateTime now)
    {
        var second = now.Hour * 3600 + now.Minute * 60 + now.Second;
        var found = Array.FindLastIndex(m_TimeZoneData?.TimeZone ?? [], zone =>
            zone.Start.GetTotalSecond() <= second && second <= zone.End.GetTotalSecond()
        );
        return found < 0 ? MapTimeZoneType.Night : (MapTimeZoneType)found;
    }

    protected override void OnDestroyed() => m_TimeZoneData = null;
}
