using System.Collections;
using Brevant.UI;
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;
using Rendering;

namespace Brevant;

/// <summary>The screens that all of the game shares: the stack on which it pushes its own, dialogs, the busy sign, and the back key.</summary>
public partial class UIManager : Singleton<UIManager>
{
    const string IndicatorPath = "UI/UIProgressIndicator";
    const string NoticePath = "UI/UILiveNotice";

    /// <summary>Sorting orders of the fade and the busy sign, then those that apply while a story has the screen.</summary>
    public const int UIFadeOrder = 2500;
    public const int UIIndicatorOrder = 2510;
    public const int EventUIFadeOrder = 3000;
    public const int EventUIIndicatorOrder = 3010;

    UIGameStacker m_UIGameStacker;
    AppUIQueueing m_UISystemQueueing;
    Camera m_UIMainCamera;
    Camera? m_EventUICamera;
    TapEffect? m_TapEffect;
    TapEffect? m_EventTapEffect;
    Action? m_OnBlurred;
    IFuture<UIProgressIndicator>? m_IndicatorRequest;
    IFuture<UILiveNotice>? m_NoticeRequest;

    /// <summary>Holds what lies over the screens.</summary>
    Transform m_IndicatorRoot;

    /// <summary>Where the game's screens and ordinary dialogs are pushed.</summary>
    public UIGameStacker UIGameStacker => m_UIGameStacker;
    public Camera UIMainCamera => m_UIMainCamera;

    /// <summary>The camera that draws stories; off unless one runs.</summary>
    public Camera? EventUICamera => m_EventUICamera;
    public AtlasBinder AtlasBinder { get; private set; }

    /// <summary>Null before `Setup`.</summary>
    public UIProgressIndicator? Indicator { get; private set; }

    /// <summary>Announces lives; null before `Setup`.</summary>
    public UILiveNotice? LiveNotice { get; private set; }

    /// <summary>Pictures from the device.</summary>
    public ImagePickerWrapper ImagePicker => field ??= Object.Add<ImagePickerWrapper>();

    /// <summary>True while the player watches the film of the opening: then no advice about his connection appears.</summary>
    public bool IsLoadingFromOpMovie { get; set; }
    public bool IsBlur { get; private set; }

    /// <summary>Raised before each error dialog.</summary>
    public event Action? OnErrorDialogEvent;

    protected override void Init()
    {
        AtlasRequestHandler.Init();
        AtlasBinder = new AtlasBinder();
    }

    protected override void OnRelease() => AtlasBinder?.Dispose();

    protected override void OnFrame()
    {
        AtlasBinder.Update();
        if (Input.BackPressed)
            Escape();
    }

    /// <summary>Makes the busy sign and the live notice; once, however often it is called, also at the same time.</summary>
    public IEnumerator Setup()
    {
        if (m_IndicatorRequest is not { Failed: false })
            m_IndicatorRequest = CreateUI<UIProgressIndicator>(IndicatorPath, m_IndicatorRoot);
        if (m_NoticeRequest is not { Failed: false })
            m_NoticeRequest = CreateUI<UILiveNotice>(NoticePath, m_IndicatorRoot);
        yield return m_IndicatorRequest.WaitForCompletion();
        yield return m_NoticeRequest.WaitForCompletion();
        Indicator = m_IndicatorRequest.Value;
        LiveNotice = m_NoticeRequest.Value;
    }

    /// <summary>Loads a built-in template; the result is null when there is none.</summary>
    public IFuture<T?> LoadUI<T>(string path)
        where T : class
    {
        var future = new Future<T?>();
        Run(LoadUI(path, future));
        return future;
    }

    /// <summary>Makes a copy of the template; fails when there is none.</summary>
    public IFuture<T> CreateUI<T>(string path, Transform parent)
        where T : Component =>
        LoadUI<T>(path)
            .Concat(template =>
                template is null
                    ? throw new FileNotFoundException($"template {path} is missing")
                    : template.Copy(parent)
            );

    IEnumerator LoadUI<T>(string path, Future<T?> future)
        where T : class
    {
        var loading = BuiltIn.LoadLater<T>(path);
        yield return loading;
        if (AtlasBinder.IsBinding)
            yield return AtlasBinder.BindingYieldInstruction;
        future.Success(loading.Result);
    }

    /// <summary>Sets the sorting order of the system dialogs; -1 restores their own.</summary>
    public void SetSystemUIOrder(int order = -1)
    {
        var canvas = m_UISystemQueueing.Object.Get<CanvasController>()!;
        m_UISystemQueueing.Object.Get<Canvas>()!.SortingOrder =
            order >= 0 ? order : (int)canvas.SortingOrder + canvas.Offset;
    }

    /// <summary>The back key goes to the dialog over everything, else to the top screen, else to the scene. It does nothing while scenes change, input is blocked or the screen is covered.</summary>
    public void Escape()
    {
        if (m_UISystemQueueing.Escape())
            return;
        if (
            AppGameSceneManager.Instance is not { IsBusy: false } scenes
            || InputManager.I.UIBlocker.IsLocked
            || Fade.IsOut()
        )
            return;
        if (UIGameStacker.IsEmpty)
            scenes.Escape();
        else
            UIGameStacker.Peek()!.OnEscape(() => { });
    }

    /// <summary>Blurs the present screen behind the next dialog, then calls back. Adds no blur when there is one already, or unless a menu shows a still picture of the world.</summary>
    public void StartBlur(UIStacker? stacker, Action onComplete)
    {
        // Calls are handled in order: one that comes while the picture is taken waits for the first.
        if (m_OnBlurred is not null)
            m_OnBlurred += onComplete;
        else if (IsBlur || !UICaptureImage3DScene.IsEnable())
            onComplete();
        else
        {
            IsBlur = true;
            m_OnBlurred = onComplete;
            // The dialog comes even if the blurred picture can't be shown.
            (stacker ?? UIGameStacker)
                .Push<UICaptureImageUICamera>(UICaptureImageUICamera.AssetPath, new UICaptureImageUICamera.Param())
                .ObserveSuccess(screen => Run(Blur(screen)))
                .ObserveFail(_ => CompleteBlur());
        }
    }

    /// <summary>Opens a dialog of a screen over its blurred picture.</summary>
    public void PushWithBlur<T>(UIStacker stacker, string path, UIStacker.DefaultParam param)
        where T : class, IStackableUI => StartBlur(stacker, () => stacker.Push<T>(path, param));

    public void PopWithBlur(UIStacker stacker)
    {
        stacker.Pop();
        EndBlur(stacker);
    }

    /// <summary>A dialog that has come over the picture meanwhile keeps it.</summary>
    public void EndBlur(UIStacker? stacker)
    {
        IsBlur = false;
        (stacker ?? UIGameStacker).PopIf<UICaptureImageUICamera>();
    }

    IEnumerator Blur(UICaptureImageUICamera screen)
    {
        using (InputManager.I.UIBlocker.HandledLock())
        {
            yield return WaitFor.EndOfFrame;
            var blurred = ScreenBlur.Take(m_UIMainCamera.PixelWidth, m_UIMainCamera.PixelHeight);
            if (screen.Exists())
                screen.SetCaptureImageRT(blurred);
            blurred.Release();
        }
        CompleteBlur();
    }

    void CompleteBlur()
    {
        var waiting = m_OnBlurred;
        m_OnBlurred = null;
        waiting?.Invoke();
    }

    /// <summary>Switch it on while a story has the screen: dialogs, fades and the busy sign then lie over the story.</summary>
    public void EnableEventUICamera(bool isEnable)
    {
        if (!m_EventUICamera.Exists())
            return;
        m_EventUICamera.Object.ActiveSelf = isEnable;
        var (camera, layer) = isEnable ? (m_EventUICamera, Layer.EventUI) : (m_UIMainCamera, Layer.UI);
        if (Fade.IsValid())
            Fade.SetSortOrder(isEnable ? EventUIFadeOrder : UIFadeOrder, (int)layer, camera);
        if (Indicator.Exists())
            Indicator.ChangeLayer(isEnable ? EventUIIndicatorOrder : UIIndicatorOrder, layer, camera);
        m_TapEffect?.SetEnable(!isEnable);
        m_EventTapEffect?.SetEnable(isEnable);
        if (m_UISystemQueueing.Object.TryGet<Canvas>(out var canvas))
            canvas.Camera = camera;
        m_UISystemQueueing.Object.Layer = (int)layer;
    }
}
