using Quorix;

namespace Brevant;

/// Keeps the places that the player registers on the map.
public class AppExternalMapManager : Singleton<AppExternalMapManager>
{
    /// Gives it the next number.
    public void Save(ExternalMapSaveData place)
    {
        var saved = SaveData.I.Map;
        saved.AddExternalMapSaveData(place);
        saved.AddExternalMapUniqueId();
        SaveData.I.Save();
    }
}
