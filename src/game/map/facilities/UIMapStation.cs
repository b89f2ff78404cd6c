/*
 * Sorts the stations into types, hands them to the map with the routes, and gives it SelectStation
 * as the callback for a choice. SelectStation remembers the station, fills the dialog with name
 * and price and opens it. Deciding sends the trip through the param's dispatcher, while cancelling
 * returns to the bare map. The hint and the dialog take turns, and the dialog's visibility also
 * tells the back key what to do.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The board of a station: a map of all rails. A tap on a station within reach shows what the trip costs.</summary>
public class UIMapStation : AppStackableUI<UIMapStation.Param>
{
    public const string AssetPath = "UI/UIMapStation";
    const string MapPicture = "Textures/Common/Station_Map",
        HeaderAssetPath = "Textures/Common/",
        HeaderAssetName = "UIstation_dialog";

    public enum Event
    {
        /// <summary>With the `Result`.</summary>
        Decide = 0,
        Back = 1,
    }

    /// <summary>
    /// UIMapStationItem goes by these: only a Destination can be touched, and only Departure and
    /// Destination may show a name.
    /// </summary>
    public enum StationType
    {
        Departure = 0,
        Destination = 1,

        /// <summary>The station is open, but no train goes there from here.</summary>
        Release = 2,
        Unrelease = 3,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Transportation Departure;
        public Transportation[] Destinations = [];
        public StationRoute[] Routes = [];

        /// <summary>All towns that have a station.</summary>
        public City[] StationCities = [];
        public UserStation[] UserStations = [];

        /// <summary>The destination where the story goes on, if there is one.</summary>
        public Transportation? StoryStation;
    }

    /// <summary>
    /// IsLarge marks a mega city, whose name UIMapStationItem keeps on the map even where it finds
    /// no free place, provided a train goes there.
    /// </summary>
    public record StationInfo(Transportation Transportation, Vector2 Position2D, StationType Type, bool IsLarge);

    /// <summary>The trip that the player has chosen.</summary>
    public record Result(Transportation FromStation, Transportation ToStation);

    Text m_NameText;
    Text m_CountText;
    ImageBundleHelper m_MapImage;
    UIMapStationMap m_Map;
    SceneObject m_Hint;
    SceneObject m_Dialog;
    ImageBundleHelper m_Header;
    Text m_FromText;
    Text m_ToText;
    SceneObject m_PriceRoot;
    UIMapShopPrice m_PriceCell;
    Button m_DecideButton;

    /// <summary>
    /// Null until a station is first chosen. Cancelling doesn't clear it, so the next step goes on
    /// from the last choice.
    /// </summary>
    [NonSerialized]
    Transportation? m_ToStation;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_NameText.Value = m_FromText.Value = m_Param.Departure.Name;
        m_CountText.Value = m_Param.Destinations is { Length: > 0 and var count } ? $"{count}" : "なし";
        ShowDialog(false);
        m_Map.Setup(CreateStationList(m_Param), m_Param.Routes, SelectStation);
        m_MapImage.Load(MapPicture);
        m_Header.Load(HeaderAssetPath + HeaderAssetName);
        // Comes after Setup, since the map must have its stations before one can be selected.
        if (m_Param.StoryStation is { } station)
            m_Map.SelectForStory(station.TransportationId);
        yield break;
    }

    /// <summary>
    /// Lists the departure first, then the destinations in their given order, then all other towns
    /// with a station. The towns' ids must differ, and the departure and each destination need
    /// their town in StationCities, or the dictionary throws.
    /// </summary>
    public static StationInfo[] CreateStationList(Param param)
    {
        var cities = param.StationCities.ToDictionary(city => city.Id);
        StationInfo Known(Transportation station, StationType type)
        {
            var city = cities[station.TransportationId];
            return new(station, city.Position2D, type, city.CityType == CityType.MegaCity);
        }

        // An array, so the towns are looked up here, before the loop below takes them out of the
        // dictionary.
        StationInfo[] reached =
        [
            Known(param.Departure, StationType.Departure),
            .. param.Destinations.Select(station => Known(station, StationType.Destination)),
        ];
        // Leaves only towns without a train from here. Of the towns 1 to 4, with departure 1 and
        // destination 3, the towns 2 and 4 remain; if the player has the station of 4, it becomes
        // Release and 2 Unrelease.
        foreach (var station in reached)
            cities.Remove(station.Transportation.TransportationId);
        return
        [
            .. reached,
            .. cities.Values.Select(city =>
                Known(
                    new Transportation
                    {
                        TransportationId = city.Id,
                        TransportationType = TransportationType.Station,
                        Name = city.Name,
                        Latitude = city.Latitude,
                        Longitude = city.Longitude,
                    },
                    Array.Exists(param.UserStations, own => own.CityId == (ulong)city.Id)
                        ? StationType.Release
                        : StationType.Unrelease
                )
            ),
        ];
    }

    void SelectStation(Transportation station)
    {
        m_ToStation = station;
        m_ToText.Value = station.Name;
        var prices = MapPrice.Of(station);
        UIMapShopPrice.Fill(m_PriceRoot, m_PriceCell, prices);
        // A trip without any price passes too, as All is true for an empty list.
        m_DecideButton.Interactable = prices.All(price => price.Held >= price.Amount);
        ShowDialog(true);
    }

    /// <summary>Selects the next (1) or the previous (-1) station within reach, in order of distance.</summary>
    public void OnClickStep(int step)
    {
        // With no destinations there is nothing to step through, and the remainder below would
        // divide by zero.
        if (m_Param.Destinations is not { Length: > 0 } all)
            return;
        // The first step selects index 0 in either direction. After that the list is a ring: of
        // five stations, -1 from index 0 gives (0 - 1 + 5) % 5 = 4, and 1 from index 4 gives 0.
        // Adding the length keeps the remainder from being negative.
        var index = m_ToStation is null ? 0 : (Array.IndexOf(all, m_ToStation) + step + all.Length) % all.Length;
        m_Map.Select(all[index].TransportationId);
    }

    /// <summary>Whether fingers move the map. Buttons always work, so that the player can leave.</summary>
    public void SetEnableInput(bool isEnabled) => m_Map.SetEnableInput(isEnabled);

    void ShowDialog(bool isShown)
    {
        m_Dialog.ActiveSelf = isShown;
        m_Hint.ActiveSelf = !isShown;
    }

    /// <summary>
    /// Relies on the dialog: only SelectStation opens it, and it sets m_ToStation first.
    /// </summary>
    public void OnClickDecide() =>
        m_Param.Dispatcher.Dispatch(Event.Decide, new Result(m_Param.Departure, m_ToStation!));

    public void OnClickCancel()
    {
        m_Map.Unselect();
        ShowDialog(false);
    }

    public void OnClickBack() => m_Param.Dispatcher.Dispatch(Event.Back);

    /// <summary>
    /// Goes back one level at a time: the first press closes an open dialog, the next one leaves
    /// the station.
    /// </summary>
    protected override void OnBackKey()
    {
        if (m_Dialog.ActiveSelf)
            OnClickCancel();
        else
            OnClickBack();
    }
}
