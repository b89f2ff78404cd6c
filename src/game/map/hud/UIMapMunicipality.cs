using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;
using Sub = MapStateMain.SubTransition;

/// <summary>The sign with the name of the place where the robot stands. It shows while the robot rests.</summary>
public class UIMapMunicipality : Component, IUserDataSetListener
{
    Text m_PrefectureName;
    Text m_CityName;
    Box m_SliderRoot;
    UIMapSlide m_Slide;

    IMapPlayerListener? m_MapPlayerListener;

    [NonSerialized]
    MapNoticeManager m_Notices;
    bool m_CanShowState;

    /// <summary>True while the robot is being carried to a town.</summary>
    bool m_IgnoreUpdate;

    /// <summary>True where the robot's place has no name.</summary>
    bool m_IgnoreLocation;

    /// <summary>True during a talk, which takes the sign's place.</summary>
    bool m_IsTalk;

    public void Init(
        UserLocation? location,
        IDispatcher dispatcher,
        IMapPlayerListener player,
        MapNoticeManager notices
    )
    {
        dispatcher.Bind(this);
        m_MapPlayerListener = player;
        m_Notices = notices;
        var away = new Vector3(m_SliderRoot.Size.X, 0, 0);
        m_Slide = new UIMapSlide(m_SliderRoot, m_SliderRoot.LocalPosition, m_SliderRoot.LocalPosition - away);
        m_Slide.Park();
        SetNames(location);
        UserManager.I.RegisterUserDataSetListener(this);
    }

    protected override void OnDestroyed()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    void SetNames(UserLocation? location)
    {
        if (location is null)
            return;
        m_PrefectureName.Value = location.PrefectureNameJapanese ?? "";
        m_CityName.Value = location.CityName ?? "";
    }

    public void InitializeNotify(UserDataSet? dataSet) { }

    public void Notify(UserDataSet dataSet)
    {
        if (dataSet.UserLocation is not { } location)
            return;
        m_IgnoreLocation =
            string.IsNullOrEmpty(location.PrefectureNameJapanese) && string.IsNullOrEmpty(location.CityName);
        if (m_IgnoreLocation)
            m_Slide.Slide(false);
        else if (!m_IgnoreUpdate)
            SetNames(location);
    }

    [EventHandler(CharacterMoveInput.InputEvent.Move)]
    void OnMove()
    {
        if (m_Slide.IsVisible)
            m_Slide.Slide(false);
    }

    [EventHandler(CharacterMoveInput.InputEvent.Idle)]
    void OnIdle()
    {
        if (m_Notices.IsShowing)
            OnMove();
        else if (!m_IgnoreLocation && !m_IsTalk && m_CanShowState && m_MapPlayerListener!.IsTerrainMap)
            m_Slide.Slide(true);
    }

    [EventHandler(MapMoveTalkEventManager.Event.TalkPlay)]
    void OnTalk()
    {
        m_IsTalk = true;
        OnMove();
    }

    [EventHandler(MapMoveTalkEventManager.Event.TalkEnd)]
    void OnTalkEnd() => m_IsTalk = false;

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnSubTransition(Sub sub)
    {
        m_CanShowState = sub is Sub.Default or Sub.StaminaTutorial;
        if (!m_CanShowState)
            OnMove();
    }

    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain()
    {
        m_CanShowState = false;
        OnMove();
    }

    [EventHandler(MapPlayerLegDurabilityController.Event.StartBreakLeg)]
    void OnBreakLeg() => m_IgnoreUpdate = true;

    /// <summary>The robot has been carried to a town, and its name can be shown.</summary>
    [EventHandler(MapPlayerLegDurabilityController.Event.CheckLocationAfterJump)]
    void OnCarriedToTown(MapPlayerLegDurabilityController.AfterJumpParam jump)
    {
        m_IgnoreUpdate = false;
        SetNames(jump.UserLocation);
    }
}
