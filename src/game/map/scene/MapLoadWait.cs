using System.Collections;
using Brevant;
using Quorix.SimpleEvent;

/// <summary>Holds the map's beginning until the server knows where the robot stands, but not for ever.</summary>
public class MapLoadWait
{
    const float LimitTime = 10;

    readonly IDispatcher m_Dispatcher;
    bool m_EndedFirstMapSave;

    public MapLoadWait(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    [EventHandler(MapPlayerManager.Event.MapSaveEnd)]
    void MapSaveEnd() => m_EndedFirstMapSave = true;

    public IEnumerator WaitMapObjects()
    {
        for (var time = 0f; !m_EndedFirstMapSave; time += Clock.Delta)
        {
            if (time > LimitTime)
            {
                AppLog.Map.Error("限界時間");
                break;
            }
            yield return null;
        }
        m_Dispatcher.Unbind(this);
    }
}
