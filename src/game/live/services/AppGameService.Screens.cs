using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Live;

// Its screens: they take the back key, and hide while the AR looks for a floor.
public abstract partial class AppGameService<T>
{
    void CreateUIStacker()
    {
        var screens = new SceneObject($"UIStacker_{Object.Name}", Object.Parent);
        UIStacker = screens.Add<AppGameUIStacker>();
        UIStacker.SetOnEndPushAction(() => SetARCalibratingHiddenUI(m_isUIStackerHidden));
        m_UIStackerCanvasGroup = screens.Add<CanvasGroup>();
        SetActiveEscape(true);
    }

    void SetActiveEscape(bool enable) =>
        Dispatcher.Dispatch(
            LiveUIController.ReceiveEvent.EscapeRegist_AppGameService,
            new LiveUIController.EscapeParam { isRegist = enable, func = OnEscape }
        );

    bool OnEscape()
    {
        var isTaken = false;
        if (UIStacker.Exists())
            UIStacker.Peek()?.OnEscape(() => isTaken = true);
        return isTaken;
    }

    public virtual void OnChangeARCaliblate(ARCalibrationState state)
    {
        ArCalibrationState = state;
        SetARCalibratingHiddenUI(state == ARCalibrationState.Calibrating);
    }

    public virtual void OnChangeARActive(bool active) { }

    public void OnChangeScale(float scale) { }

    /// <summary>Shows calls also while AR searches for a floor, because they ring only for some seconds.</summary>
    [EventHandler(CallUI.ReceivedEvent.ForceShowARHiddenUI)]
    protected void ForceShowARHiddenUI() => SetARCalibratingHiddenUI(false);

    [EventHandler(CallUI.ReceivedEvent.RestoreARHiddenUI)]
    protected void RestoreARHiddenUI() =>
        SetARCalibratingHiddenUI(ArCalibrationState == ARCalibrationState.Calibrating);

    /// <summary>Moves the screens behind the camera; they don't take touches either, which are for the floor then.</summary>
    void SetARCalibratingHiddenUI(bool hidden)
    {
        if (!m_UIStackerCanvasGroup.Exists() || !UIStacker.Exists())
            return;
        m_UIStackerCanvasGroup.Interactable = m_UIStackerCanvasGroup.BlocksPointers = !hidden;
        m_UIStackerCanvasGroup.Alpha = hidden ? 0 : 1;
        foreach (var canvas in UIStacker.Object.GetAllInChildren<Canvas>())
            canvas.Distance = hidden ? -MathF.Abs(canvas.Distance) : MathF.Abs(canvas.Distance);
        m_isUIStackerHidden = hidden;
    }

    /// <summary>Shows or hides the live's banner, to make room for a game's own names.</summary>
    protected void ShowBand(bool isShown) =>
        Dispatcher.Dispatch(
            isShown ? UILiveInformationBanner.ReceiveEvent.ShowBanner : UILiveInformationBanner.ReceiveEvent.HideBanner
        );
}
