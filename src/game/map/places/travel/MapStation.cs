using Brevant;
using Brevant.Net;

/// <summary>A station that the player can open.</summary>
public class StationReleaseParam
{
    public int CityId;
    public string StationName = "";
    public Action? OnRelease;
}

/// <summary>The station of a town. The player opens it once, and can travel from it afterwards.</summary>
public class MapStation : Component
{
    public enum Event
    {
        NearUnLock = 0,
        NearLock = 1,
        Leave = 2,
        Release = 3,
    }

    /// <summary>Enlarges the collider for a player who has no station yet, so that he finds the first one more easily.</summary>
    static readonly Vector3 FirstStationColliderAddSize = new(5);

    [NonSerialized]
    MapCityManager m_Mgr;

    [NonSerialized]
    StationReleaseParam m_StationReleaseParam;

    [NonSerialized]
    MapStateTransportationParam m_TransportationParam;

    bool m_IsOffered;

    public static bool IsReleased(int cityId) =>
        UserManager.I.UserStationList!.Exists(station => station.CityId == (ulong)cityId);

    public void Setup(City city, MapCityManager manager)
    {
        m_Mgr = manager;
        m_StationReleaseParam = new()
        {
            CityId = city.Id,
            StationName = city.Name,
            OnRelease = () => m_Mgr.Map.Dispatcher.Dispatch(Event.Release, city.Id),
        };
        m_TransportationParam = new()
        {
            CityId = city.Id,
            Transportation = new Transportation
            {
                TransportationType = TransportationType.Station,
                TransportationId = city.Id,
                Name = city.Name,
                Latitude = city.Latitude,
                Longitude = city.Longitude,
            },
        };
        if (UserManager.I.UserStationList!.Count == 0 && Object.Get<BoxCollider>() is { } entrance)
            entrance.Size += FirstStationColliderAddSize;
        ColliderEventReceiver.Attach(Object, OnStand, OnStand, OnLeave);
    }

    /// <summary>Called in each frame in which the robot stands at the doors.</summary>
    void OnStand(Collider other)
    {
        if (m_IsOffered || other.Object.Name != "EventCollider")
            return;
        m_IsOffered = true;
        m_Mgr.StationHere = this;
        m_Mgr.HitStation(true);
        if (!m_Mgr.IsStationOpen)
            return;
        if (IsReleased(m_StationReleaseParam.CityId))
        {
            m_Mgr.Map.Dispatcher.Dispatch(Event.NearUnLock, m_TransportationParam);
            // The save tells the server of the way so far, which may clear a quest before the trip begins.
            m_Mgr.Map.PlayerManager.Way.RequestMapSave(false, null, null, true);
        }
        else
            m_Mgr.Map.Dispatcher.Dispatch(Event.NearLock, m_StationReleaseParam);
    }

    void OnLeave(Collider other)
    {
        if (other.Object.Name != "EventCollider")
            return;
        m_IsOffered = false;
        m_Mgr.Map.Dispatcher.Dispatch(Event.Leave);
        m_Mgr.StationHere = null;
        m_Mgr.HitStation(false);
    }

    /// <summary>Offers the trains anew if the robot still stands here. Whatever it leaves meanwhile, a shop next door or all places at once, closes their prompt.</summary>
    public void OfferAgain() => m_IsOffered = false;
}
