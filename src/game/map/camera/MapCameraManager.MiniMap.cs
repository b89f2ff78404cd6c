using Brevant;
using Map.Controller;
using PostProcess;
using Quorix.SimpleEvent;

/// <summary>While the folding map is open its own camera takes the place of all others.</summary>
public partial class MapCameraManager
{
    Camera m_MiniMapCamera;

    [NonSerialized]
    MapControllerCameraMiniMap? m_MiniMap;

    public Camera MiniMapCamera => m_MiniMapCamera;
    bool IsMiniMapOpen { get; set; }

    [NonSerialized]
    ScreenGradientData? m_MiniMapGradient;

    /// <summary>The direction of the destination that the player has chosen on the map. The camera looks there once he has folded it.</summary>
    float? m_SetDestinationAngleY;

    /// <summary>True while the finger that is being lifted has dragged the map, so that it wasn't a tap on an icon.</summary>
    public bool IsMiniMapDragged => m_MiniMap?.IsDragged == true;

    [EventHandler(MiniMapManager.Event.SetMiniMap)]
    void SetMiniMap(MiniMapManager.SetParam param)
    {
        IsMiniMapOpen = true;
        m_MiniMapGradient = param.MiniMapData?.ScreenGradient is { IsEmpty: false } gradient ? gradient : null;
        // Without effects the camera draws straight to the screen.
        if (m_MiniMapGradient is not null)
            m_MiniMapCamera.Object.GetOrAdd<PostEffectController>().SetProfile(new());
        PushGradient(m_MiniMapGradient);
        m_MiniMap ??= new(m_MiniMapCamera);
        m_MainCamera.Enabled = m_DistantViewCamera.Enabled = false;
        m_Controller.ChangeMove(m_MiniMap);
        m_MiniMap.Init(m_Dispatcher, param);
    }

    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void EndMiniMap()
    {
        IsMiniMapOpen = false;
        PopGradient(m_MiniMapGradient);
        SetQuestTutorial(false);
        m_MiniMap?.EndMiniMap();
        m_MainCamera.Enabled = m_DistantViewCamera.Enabled = true;
        m_Controller.ChangeMove(m_Input);
        if (m_SetDestinationAngleY is { } angle && !IsIndoors)
            LookTo(angle);
        m_SetDestinationAngleY = null;
    }

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void SetDestination(MapDestinationManager.SetDestinationParam param)
    {
        if (!param.IsForMiniMap || param.Destination is not { } destination)
            return;
        if (IsMiniMapOpen)
        {
            m_SetDestinationAngleY = destination.InitDirAngleY;
            // The lesson about quests ends with this choice, but the map stays open.
            SetQuestTutorial(false);
        }
        else if (!IsIndoors)
            LookTo(destination.InitDirAngleY);
    }

    void LookTo(float angleY)
    {
        m_Input.RotateDestination(m_MainCamera, angleY, isForceUpdate: true);
        m_Input.UpdateCamera(m_MainCamera);
    }

    [EventHandler(MiniMapManager.Event.PauseCamera)]
    [EventHandler(MiniMapManager.Event.OpenHelp)]
    [EventHandler(MiniMapManager.Event.StartRealJumpTutorial)]
    [EventHandler(MiniMapIconManager.Event.OpenOverrideUI)]
    [EventHandler(UIMapMiniMap.Event.OnQuestList)]
    void PauseMiniMap() => EnableMiniMapInput(false);

    [EventHandler(MiniMapManager.Event.ResumeCamera)]
    [EventHandler(MiniMapManager.Event.CloseHelp)]
    [EventHandler(MiniMapManager.Event.FinishRealJumpTutorial)]
    [EventHandler(MiniMapIconManager.Event.CloseOverrideUI)]
    [EventHandler(UIMapQuestList.Event.Destroy)]
    void ResumeMiniMap() => EnableMiniMapInput(true);

    void EnableMiniMapInput(bool isEnable)
    {
        m_MiniMap?.IsEnableInput = isEnable;
    }

    [EventHandler(MiniMapManager.Event.StartNearestQuestTutorial)]
    void OnStartNearestQuestTutorial() => SetQuestTutorial(true);

    [EventHandler(MapQuestManager.Event.NearestQuestTold)]
    void OnNearestQuestTold() => SetQuestTutorial(false);

    /// <summary>During the tutorial about quests, the folding map stands still between two of its buttons.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        if (button is FocusButton.QuestMap or FocusButton.MiniMap)
            SetQuestTutorial(true);
        else if (button == FocusButton.CloseMiniMap)
            SetQuestTutorial(false);
    }

    void SetQuestTutorial(bool isOn)
    {
        m_MiniMap?.IsQuestTutorial = isOn;
    }

    [EventHandler(MiniMapIconManager.Event.FocusIcon)]
    void OnFocusIcon(MiniMapIconManagerFocusParam place) =>
        m_Controller.ResetPos(m_LateUpdateCommands, place.LatLng, place.Coord);

    [EventHandler(MiniMapManager.Event.FocusDestinationQuest)]
    void FocusDestinationQuest(MiniMapManager.FocusDestinationQuestParam param) =>
        m_MiniMap!.FocusDestinationQuest(param);
}
