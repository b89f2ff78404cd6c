using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// Keeps the places that the player registers on the map.
public class AppExternalMapManager : Singleton<AppExternalMapManager>
{
    public enum Event
    {
        /// A place has arrived while the folding map is open.
        Entry = 0,
    }

    IDispatcher? m_Dispatcher;

    /// While the folding map is open it hears of new places.
    public void Bind(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    public void Unbind() => m_Dispatcher = null;

    /// Gives it the next number.
    public void Save(ExternalMapSaveData place)
    {
        var saved = SaveData.I.Map;
        saved.AddExternalMapSaveData(place);
        saved.AddExternalMapUniqueId();
        SaveData.I.Save();
    }
}
