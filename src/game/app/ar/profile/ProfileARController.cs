/*
 * Runs AR for one performer on top of `ARControllerBase`, whose hooks it overrides. `Create` wires
 * it up and `Setup` starts AR; success adds the controls and the hidden camera button, failure
 * leaves the scene through `m_OnExit`. `_OnCalibrate` then shows the performer at the chosen
 * place, and a reset hides him and the controls again and returns to the guide's first step.
 * Events from `UIARCommon` arrive through the shared dispatcher.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The performer's way into the room: placed with a tap, sized with two fingers, photographed.</summary>
public class ProfileARController : ARControllerBase
{
    const string ARPlanePath = "Prefabs/ARPlane";

    ProfileARChara m_Chara;
    Action m_OnExit;
    UIARCommon? m_UIARCommon;

    public bool IsLoaded => m_ARManager.Exists() && m_ARManager.Active;

    public static ProfileARController Create(
        Transform? parent,
        IDispatcher dispatcher,
        ProfileARChara chara,
        Action onExit
    )
    {
        var controller = new SceneObject("ARController", parent?.Object).Add<ProfileARController>();
        // These must be set before `Setup`, since the hooks use both.
        controller.m_Chara = chara;
        controller.m_OnExit = onExit;
        controller.Initialize(dispatcher, controller.Transform, isShare: true);
        return controller;
    }

    public void Setup() => CreateAR();

    /// <summary>
    /// Clears one bit of the layer mask: if `Layer.Hide` were 3, a mask of 1111 would become 0111.
    /// </summary>
    protected override int GetMaskEnable() => base.GetMaskEnable() & ~(1 << (int)Layer.Hide);

    protected override void _CreateARBefore(Transform parent) => ResourcesUtility.Instantiate(ARPlanePath, parent);

    protected override void _OnCreateSuccessAfter()
    {
        m_UIARCommon = ResourcesUtility
            .Instantiate(UIARCommon.AssetPath, m_ARManager!.Transform)
            .GetInChildren<UIARCommon>()!;
        m_UIARCommon.Init(m_Dispatcher!);
        var shutter = ResourcesUtility
            .Instantiate("UI/UIARShareCamera", m_ARManager.Transform)
            .GetInChildren<UIARShareCamera>()!;
        shutter.Init(m_Dispatcher!);
        // `Init` shows the button, so hiding must follow it. The button appears again once a place
        // is chosen.
        shutter.Hide();
    }

    // Without AR this scene has nothing to show.
    protected override void _OnCreateFailedAfter() => m_OnExit();

    protected override void _OnCalibrate(Transform origin)
    {
        m_Chara.Show(true);
        m_Chara.SetTransform(origin.Position, origin.LocalScale);
        m_UIARCommon?.ShowSlider(true);
        // Pinching goes on from the scale that the performer was just given.
        m_UIARCommon?.SetScale(origin.LocalScale.X);
        m_Dispatcher!.Dispatch(ARShareController.Event.OnShowUICamera);
    }

    [EventHandler(UIARCommon.Event.ChangeOff)]
    void OnChangeOffAREvent() => m_OnExit();

    [EventHandler(UIARCommon.Event.Scale)]
    void OnScaleAREvent(float scale) => m_ARManager?.SetCalibrationScale(scale);

    [EventHandler(UIARCommon.Event.Reset)]
    void OnResetAREvent()
    {
        if (!m_ARManager.Exists())
            return;
        m_Chara.Show(false);
        m_ARManager.Reset();
        m_UIARCaribrate?.ChangeStart();
        m_UIARCommon?.ShowSlider(false);
        m_ARShareController?.HideUI();
    }
}
