using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Notices when the robot comes into another prefecture or town, and shows a banner once no other screen is open.</summary>
public class MapUserLocation : Component, IUserDataSetListener
{
    public enum Event
    {
        OnHideUI = 3,

        /// <summary>With true while a prefecture's name fills the upper half of the screen.</summary>
        ShowPrefecture = 4,
    }

    public enum ReceiveEvent
    {
        /// <summary>With true to end the state that shows the banners, too.</summary>
        ImmediateEndUI = 0,
        Pause = 1,
        Resume = 2,
    }

    MapManager m_Map;
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    UserLocation m_UserLocation = new();

    /// <summary>Where the robot is now. A train may have carried it away while its last place waited for the banner.</summary>
    [NonSerialized]
    UserLocation m_Latest = new();
    UIMapArrivalPrefecture? m_UIMapArrivalPrefecture;
    UIMapArrival? m_UIMapArrivalCity;
    UIMapArrival? m_UIMapArrivalNotAchieved;
    RunningTask? m_UpdateTask;
    bool m_IsPlayingArrivalUI;

    /// <summary>Banners come one after another, and none while the player is busy.</summary>
    bool m_CanUpdateLocation => m_Map is { IsOnlyWalking: true, NoticeManager.IsShowing: false };

    /// <summary>True while a new place waits for its banner.</summary>
    bool IsUpdating => m_UpdateTask is { IsRunning: true };

    public IEnumerator Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_UserLocation = UserManager.I.UserDataSet?.UserLocation ?? m_UserLocation;
        var prefecture = map.UIManager.Create<UIMapArrivalPrefecture>(UIMapArrivalPrefecture.AssetPrefecturePath);
        var city = map.UIManager.Create<UIMapArrival>(UIMapArrival.AssetPath);
        var quest = map.UIManager.Create<UIMapArrival>(UIMapArrival.NotAchieveAssetPath);
        yield return WaitFor.Until(() => prefecture.Completed && city.Completed && quest.Completed);
        m_UIMapArrivalPrefecture = prefecture.Value;
        m_UIMapArrivalCity = city.Value;
        m_UIMapArrivalNotAchieved = quest.Value;
        UserManager.I.RegisterUserDataSetListener(this);
    }

    protected override void OnDestroyed()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    public void InitializeNotify(UserDataSet? dataSet) { }

    public void Notify(UserDataSet dataSet)
    {
        var isGreeted = Array.Exists(dataSet.MapGeneralTalkList ?? [], talk =>
            talk.Type
                is MapGeneralTalkType.FirstEnterPrefecture
                    or MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture
        );
        if (isGreeted)
            ImmediateEnd(true);
        if (dataSet.UserLocation is not { } location || !m_Map.PlayerManager.IsTerrainMap)
            return;
        // The greeting for a new prefecture shows its name already.
        if (isGreeted)
            m_UserLocation = location;
        else
            UpdateLocationRequest(location);
    }

    bool IsChangePrefecture(string? name) =>
        !string.IsNullOrEmpty(name) && name != m_UserLocation.PrefectureNameJapanese;

    bool IsChangeCity(string? name) => !string.IsNullOrEmpty(name) && name != m_UserLocation.CityName;

    void UpdateLocationRequest(UserLocation location)
    {
        m_Latest = location;
        if (!IsUpdating && (IsChangePrefecture(location.PrefectureNameJapanese) || IsChangeCity(location.CityName)))
            m_UpdateTask = Run(UpdateLocation());
    }

    IEnumerator UpdateLocation()
    {
        yield return WaitFor.Until(() => m_CanUpdateLocation);
        var location = m_Latest;
        var isChangeCity = !IsChangePrefecture(location.PrefectureNameJapanese);
        if (isChangeCity && !IsChangeCity(location.CityName))
            yield break;
        m_UserLocation = location;
        m_Dispatcher!.Dispatch(
            MapStateMainDefault.ReceiveEvent.RequestShowLocationUI,
            new MapStateMainRegionChangeParam { IsChangeCity = isChangeCity }
        );
    }

    [EventHandler(MapStateMainRegionChange.Event.ShowUI)]
    void OnShowUI(bool isChangeCity)
    {
        EndBanners();
        m_IsPlayingArrivalUI = true;
        SoundManager.I.PlaySe(isChangeCity ? SoundId.SE.MapCrossBorder : SoundId.SE.MapCrossPrefecture);
        if (isChangeCity)
            ShowArrivalCityWard();
        else
            ShowArrivalPrefecture();
    }

    /// <summary>Shows the banners of a new prefecture. The town's banner follows when they have closed.</summary>
    void ShowArrivalPrefecture()
    {
        var here = m_UserLocation;
        var left = here.HasNotClearPrefectureQuest ? 2 : 1;
        void EndOne()
        {
            if (--left > 0)
                return;
            m_Dispatcher!.Dispatch(Event.ShowPrefecture, false);
            ShowArrivalCityWard();
        }

        m_Dispatcher!.Dispatch(Event.ShowPrefecture, true);
        if (here.HasNotClearPrefectureQuest)
            m_UIMapArrivalNotAchieved!.ShowMove(here.PrefectureNameJapanese, null, null, EndOne);
        m_UIMapArrivalPrefecture!.ShowMove(here.PrefectureNameJapanese, here.PrefectureNameEnglish, () =>
        {
            SoundManager.I.PlaySe(SoundId.SE.MapCrossBorder);
            EndOne();
        });
    }

    void ShowArrivalCityWard() =>
        m_UIMapArrivalCity!.ShowMove(m_UserLocation.PrefectureNameJapanese, null, m_UserLocation.CityName, () =>
        {
            m_IsPlayingArrivalUI = false;
            m_Dispatcher!.Dispatch(Event.OnHideUI);
        });

    void EndBanners()
    {
        m_UIMapArrivalPrefecture?.ImmediateEnd();
        m_UIMapArrivalCity?.ImmediateEnd();
        m_UIMapArrivalNotAchieved?.ImmediateEnd();
        m_Dispatcher!.Dispatch(Event.ShowPrefecture, false);
    }

    /// <summary>A page that the player opens ends the banners.</summary>
    [EventHandler(MapStateMainRegionChange.Event.Finish)]
    void OnBannersLeft() => ImmediateEnd(false);

    void ImmediateEnd(bool requestStateClose)
    {
        if (!m_IsPlayingArrivalUI)
        {
            m_UpdateTask?.Stop();
            return;
        }
        EndBanners();
        m_IsPlayingArrivalUI = false;
        if (requestStateClose)
            m_Dispatcher!.Dispatch(Event.OnHideUI);
    }

    /// <summary>Called when the robot was carried to a town because its legs broke. Its new place is known already.</summary>
    [EventHandler(MapPlayerLegDurabilityController.Event.CheckLocationAfterJump)]
    void OnCheckEndJumpLocation(MapPlayerLegDurabilityController.AfterJumpParam param)
    {
        var now = m_UserLocation;
        if (IsUpdating || string.IsNullOrEmpty(now.PrefectureNameJapanese) || string.IsNullOrEmpty(now.CityName))
            return;
        m_UserLocation = new UserLocation
        {
            PrefectureNameJapanese = param.PreBreakPrefectureNameJapanese ?? "",
            CityName = param.PreBreakCityName ?? "",
        };
        UpdateLocationRequest(now);
        if (!IsUpdating)
            m_UserLocation = now;
    }
}
