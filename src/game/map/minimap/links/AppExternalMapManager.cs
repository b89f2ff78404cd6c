using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Keeps the places that the player marks on the map or shares from another map application.</summary>
public class AppExternalMapManager : Singleton<AppExternalMapManager>
{
    public enum Event
    {
        /// <summary>Sent when a new place has been saved.</summary>
        Entry = 0,
    }

    IDispatcher? m_Dispatcher;

    protected override void Init() => Object.Add<ExternalMapManager>().Init(Entry);

    /// <summary>Sends new places to the folding map while that is open.</summary>
    public void Bind(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    public void Unbind() => m_Dispatcher = null;

    void Entry(double latitude, double longitude) => CreateData(new LatLng(latitude, longitude), place =>
        {
            if (place is null)
                return;
            Save(place);
            m_Dispatcher?.Dispatch(Event.Entry);
        });

    /// <summary>Saves a place with the next number. When there is no room left, it replaces the oldest place that isn't locked.</summary>
    public void Save(ExternalMapSaveData place)
    {
        var saved = SaveData.I.Map;
        var places = saved.ExternalMapSaveData;
        if (places.Count >= MapSaveData.REGISTERD_LOCATION_MAX)
        {
            if (places.Find(old => !old.IsLock) is not { } oldest)
            {
                UIManager.I.OpenOkDialog("", MessageId.MapData.MiniMapLocationRegistrationFull);
                return;
            }
            places.Remove(oldest);
        }
        saved.AddExternalMapSaveData(place);
        saved.AddExternalMapUniqueId();
        SaveData.I.Save();
    }

    /// <summary>Makes a place that isn't saved yet, named after the town where it lies; null when the server refuses.</summary>
    public static void CreateData(LatLng place, Action<ExternalMapSaveData?> onCreated)
    {
        string? name = null;
        var api = new MapAreaNameApi { Param = { Latitude = place.Lat, Longitude = place.Lng } };
        api.OnSuccess += response => name = response.PrefectureName + response.CityName;
        api.WhenOver(() => onCreated(name is null ? null : CreateData(place, name)));
        NetworkManager.I.Request(api);
    }

    public static ExternalMapSaveData CreateData(LatLng place, string name) =>
        new()
        {
            Id = SaveData.I.Map.ExternalMapUniqueId,
            IsNew = true,
            Label =
                name != ""
                    ? name
                    : string.Format(CultureInfo.InvariantCulture, "{0:0.000000}, {1:0.000000}", place.Lat, place.Lng),
            Latitude = place.Lat,
            Longitude = place.Lng,
            RegistDate = TimeManager.I.CurrentTime.ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture),
        };
}
